using System.Numerics;
using Mosslight.Engine;

public class DropTests : PlayerTest
{
    static Runtime world => Runtime.Current;
    readonly DropManager drops;

    public DropTests()
    {
        var files = new Dictionary<string, string>
        {
            ["Drop"] = """
                <object id="root"><SortingGroup /><ActionJump /><ClipPlayer clips="drop" />
                  <DropItem _sorting_group="#root" _action_jump="#root" _icon_ani="#root" _random_radiu="0" />
                </object>
                """,
            ["Drops"] = """<object><DropManager _prefab_item="Drop" _prefab_item_coin="Drop" /></object>""",
        };
        world.Templates.Source = name => files.TryGetValue(name, out string? text) ? (name, text) : null;
        world.Templates.AssetTypes[typeof(ClipSet)] = _ => ClipSet.Read("""{"get":{"length":0.2,"objects":{},"events":[[0.2,"IconAniEvent"]]}}""", "drop");
        drops = world.Templates.Get("Drops").Copy<DropManager>();
        world.StepOnce();
    }

    static void Drop(int id) => ZREvents.Instance.PostEvent(DropManager.DROP_INFO, new DropManager.DropInfo(id, new(1, 1), new(3, 1)));

    [Fact]
    public void Loot_on_the_map_picks_itself_up()
    {
        int before = Player.DItem.ItemValue(Coins);
        var told = Heard(GEventKey.E_DROP_ITEM);
        Drop(1);
        Assert.Equal(4, ((DataReward)Assert.Single(told)!).num);
        world.Steps(60);
        Assert.Equal(new Vector2(3, 1), drops.Object.Child(0).WorldPosition);
        Assert.Equal(before, Player.DItem.ItemValue(Coins));
        world.Steps(60);
        Assert.Equal(before + 4, Player.DItem.ItemValue(Coins));
        Assert.Equal(0, drops.Object.ChildCount);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Loot_is_not_lost_when_the_player_leaves_the_map_or_the_game_at_once(bool isLoggingOut)
    {
        int before = Player.DItem.ItemValue(Coins);
        Drop(1);
        world.Steps(10);
        if (isLoggingOut) ZREvents.Instance.PostEvent(GEventKey.E_PLAYER_LEAVES);
        else drops.Object.DestroyNow();
        Assert.Equal(before + 4, Player.DItem.ItemValue(Coins));
    }

    [Fact]
    public void Loot_of_a_mode_waits_and_is_the_modes()
    {
        int before = Player.DItem.ItemValue(Coins);
        var collected = new List<int>();
        drops.ActionFlyEnd = reward => collected.Add(reward.num);
        ZREvents.Instance.PostEvent(DropManager.DROP_AUTO_GET, false);
        Drop(1);
        drops.AddItem(Timber, 2, default, default);
        world.Steps(200);
        Assert.Equal(2, drops.NoGetItemsNumber);
        drops.GetDrops(new(0, 3));
        world.Steps(120);
        Assert.Equal([2, 4], collected.Order());
        Assert.Equal((0, 0, before), (drops.NoGetItemsNumber, drops.Object.ChildCount, Player.DItem.ItemValue(Coins)));
    }

    [Fact]
    public void A_box_drops_what_is_in_it_and_the_treasure_is_no_loot()
    {
        drops.AddItem(Box, 3, default, default);
        Assert.Equal([Coins, Coins, Coins], Enumerable.Range(0, drops.Object.ChildCount).Select(i => drops.Object.Child(i).Get<DropItem>()!.ItemID));
        var marks = Heard(GEventKey.E_DROP_TREASURE);
        Drop(7);
        Assert.Equal(new Vector2(1, 1), Assert.Single(marks));
        drops.IsEnableDrop = false;
        Drop(1);
        Assert.Equal(3, drops.Object.ChildCount);
    }
}
