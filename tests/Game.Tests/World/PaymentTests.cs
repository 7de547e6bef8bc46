/// <summary>
/// Tests that material which has left the player's bag is paid into the building, even if the program ends while it still flies there.
/// </summary>
public sealed class PaymentTests : IDisposable
{
    const int Price = 120, Supply = 300, PlainSword = 11011;
    static readonly int[] material = [KnownItem.Timber, KnownItem.Ore, KnownItem.Coins];

    enum End { Closed, Killed, Left }

    MainSceneGame game = new(gameServer: 1);

    public void Dispose() => game.Dispose();

    static GUserData Player => GUserData.Instance;
    BuildingCon Circle => game.Driver.Find("Building_1001")!.Get<BuildingCon>()!;

    static int InBag => material.Sum(Player.DItem.ItemValue);
    static int Asked(int item) => Player.DBuilding.Needs(Row).Find(need => need.ID == item)!.Value;
    static DataBuildingItem Row => GConfigData.Instance.DBuilding.Info(new(1001, DataBuildingType.MagicCircle, 1));

    [Fact]
    public void Nothing_is_lost_or_doubled_when_the_game_ends_while_material_flies()
    {
        ComeToCircle();
        foreach (int item in material)
            Player.DItem.AddItem(item, Supply - Player.DItem.ItemValue(item), is_max_limit: false, is_event: true, is_tip_get: false);
        game.Answered();

        var wrong = new List<string>();
        (End, int)[] ends =
        [
            (End.Killed, 1), (End.Closed, 1), (End.Left, 1), (End.Closed, 14), (End.Killed, 25), (End.Left, 20), (End.Closed, 45),
            (End.Killed, 40), (End.Closed, 60), (End.Left, 50),
        ];
        foreach (var (end, steps) in ends)
        {
            int before = InBag;
            Circle.ClickButton();
            Assert.True(game.Driver.Until(() => InBag < before), "nobody throws");
            game.Driver.Step(steps);
            if (end == End.Killed)
            {
                Player.DItem.SyncServer(); // as any purchase does, just then
                Assert.True(game.Comes(static () => ZRWss.Instance.IsIdle));
            }
            if (end != End.Left) game = game.StartAgain(isKilled: end == End.Killed);
            else
            {
                Visit("GuildScene");
                Visit(GSceneManager.SceneMain);
            }
            ComeToCircle();
            foreach (int item in material)
                if (Supply - Player.DItem.ItemValue(item) is var gone && gone + Asked(item) != Price)
                    wrong.Add($"{end} after {steps} steps: {gone} of {item} gone, {Asked(item)} asked for");
        }
        Assert.Empty(wrong);

        // All is thrown, but nobody sees it land.
        Circle.ClickButton();
        Assert.True(game.Driver.Until(() => Player.DBuilding.IsPaid(Row)));
        game = game.StartAgain(isKilled: false);
        ComeToCircle();
        Assert.False(Circle.IsHas);
        while (Player.CurrentBagNum() < GConfigData.Instance.DParameter.Data.BagMaxCount) Player.DEquip.EquipGet(PlainSword);
        Circle.ClickButton();
        Assert.True(Circle.IsHas);
        Assert.Equal(Row.Reward[0].num, Player.DItem.ItemValue(Row.Reward[0].type)); // though the bag is full
        Assert.Equal(material.Length * (Supply - Price), InBag);
    }

    [Fact]
    public void Windows_open_by_themselves_after_a_circle_was_lit_while_the_player_left_for_his_guild()
    {
        GSceneManager.Instance.LoadSceneAsync("GuildScene");
        ZREvents.Instance.PostEvent(GEventKey.E_BUILDING_CALL_BUILD, 1001);
        Assert.True(Player.DPop.IsBlockPop); // until the spirit is done
        Visit("GuildScene");
        Visit(GSceneManager.SceneMain);
        Assert.False(Player.DPop.IsBlockPop);
    }

    void Visit(string scene)
    {
        GSceneManager.Instance.LoadSceneAsync(scene);
        Assert.True(game.Comes(() => !GSceneManager.Instance.IsInLoad && GSceneManager.Instance.IsCurrentScene(scene)));
        game.Driver.Step(30);
    }

    /// <summary>Brings the team to a magic circle. Nobody disturbs it there, and the price is so high that paying takes a while.</summary>
    void ComeToCircle()
    {
        game.Driver.Find("Guides")?.DestroyNow();
        foreach (string busy in new[] { "Monsters_101", "Nodes" }) game.Driver.Find(busy)!.Active = false;
        Row.Consume = [.. material.Select(item => new DataConsumeItem { type = DataConsumeType.Item, id = item, num = Price })];
        Player.Data.TaskMain.ID = 104;
        ZREvents.Instance.PostEvent(GEventKey.E_TASK_MAIN_UPDATE);
        RoleManager.Instance.Roles[0].SetPosition(Circle.RoleMovePosition);
        ZREvents.Instance.PostEvent(GEventKey.E_HERO_MOVE_TARGET, Circle.RoleMovePosition);
        game.Driver.Step(60);
    }
}
