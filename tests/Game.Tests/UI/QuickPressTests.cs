using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Presses buttons several times in a hurry. Some actions must happen only once then, such as a reroll;
/// others with every press, such as strengthening.
/// </summary>
public sealed class QuickPressTests(MainSceneGame.Veteran veteran) : WindowTest(veteran.Game), IClassFixture<MainSceneGame.Veteran>
{
    const int Presses = 5, Between = 5;

    static int Weapon => Player.DEquip.PositionEquip(DataEquipPosition.Weapon, out int id) ? id : 0;
    static DataAlchemyItem Recipe => GConfigData.Instance.DAlchemy.Dict_Potion.Values.First();

    [Fact]
    public void The_statue_rises_once()
    {
        int next = Player.Data.GoddessLevel + 1;
        foreach (var row in GConfigData.Instance.DGoddessUpgrade.DicData.Values)
            foreach (var cost in row.Cost) Grant(cost.ID, cost.Value);
        Open(UIManager.UIName.Equip);
        Tap("EquipWindow/Raise");
        Assert.Equal(next, Press("EquipGoddess/Raise", static () => Player.Data.GoddessLevel));
    }

    [Fact]
    public void A_piece_is_rerolled_once()
    {
        Open(UIManager.UIName.Forge);
        Tap("Tabs/Reroll");
        var pieces = Game.Driver.Find("ForgeWindow")!.GetInChildren<UIEquipList>()!;
        Game.Driver.Tap(Game.Driver.PlaceOf(pieces.Items.ToArray().First(static item => item.Quality == DataQuality.Orange).Object));
        int rolls = 0;
        ZREvents.Instance.AddAction(GEventKey.E_EQUIP_SUCCINCT, _ => rolls++);
        Assert.Equal(1, Press("ForgeReroll/Reroll", () => rolls));
    }

    [Fact]
    public void Cards_are_drawn_again_once_and_stay_until_the_next_ones_come()
    {
        Open(UIManager.UIName.Pub);
        int draws = 0;
        Game.Driver.Find("TavernWindow")!.GetInChildren<UIDrawCardShow>(inactive: true)!.Open([], isSkip: true, () =>
        {
            bool isOnItsWay = !Spending.IsRepeat;
            if (isOnItsWay) draws++;
            return isOnItsWay;
        });
        Assert.Equal(1, Press("DrawReveal/Again", () => Game.Sees("DrawReveal") ? draws : 0));
    }

    [Fact]
    public void A_double_click_takes_a_hero_out_of_the_team_and_another_one_brings_him_back()
    {
        static int Members() => Player.DHero.TeamHeroNumber(UserData.TeamType.World);
        int members = Members();
        Open(UIManager.UIName.HeroTeam);
        foreach (int expected in (int[])[members - 1, members])
        {
            Game.Driver.Tap("HeroTeamWindow/HeroItem#1");
            Game.Driver.Step(Between);
            Game.Driver.Tap("HeroTeamWindow/HeroItem#1");
            Game.Answered();
            Assert.Equal(expected, Members());
        }
        Close();
    }

    [Fact]
    public void A_double_click_opens_nothing_below_a_cross_and_closes_no_wish_that_it_has_opened()
    {
        Open(UIManager.UIName.GoddessWish);
        var wishes = new List<UIGoddessWishItem>();
        Game.Driver.Find("WishWindow")!.GetAll(wishes);
        DoubleClick(wishes.First(static wish => !wish.IsFinished).Object);
        Assert.True(Game.Sees("WishPrice"));
        Close();
        foreach (var (window, name) in new[] { (UIManager.UIName.Equip, "EquipWindow"), (UIManager.UIName.Setting, "SettingsWindow") })
        {
            Open(window);
            DoubleClick(Game.Driver.Find(name + "/CloseButton")!);
            Assert.True(UIManager.Instance.CurrentUI() == null && !Game.Sees("Sidebar"));
            Close();
        }
    }

    [Fact]
    public void A_double_click_does_not_undo_what_it_has_done_and_leads_nowhere()
    {
        static int[] Team() => [.. Player.DHero.TeamInfo(UserData.TeamType.World).Team];
        Player.DHero.LeaveTeam(UserData.TeamType.World, Team()[^1], null);
        Game.Answered();
        int[] chosen = Team();
        Open(UIManager.UIName.Hero);
        DoubleClick(Game.Driver.Find("HeroWindow/ToTeam")!);
        Assert.True(Game.Sees("HeroTeamWindow"));
        Assert.Equal(chosen, Team());
        Close();

        Tap("Foot/Guild");
        DoubleClick(Game.Driver.Find("Guild/Apply")!, 40);
        DoubleClick(Game.Driver.Find("Guild/Withdraw")!);
        Assert.True(Game.Sees("Guild/Apply"));
        Close();

        Open(UIManager.UIName.Equip);
        Tap("Weapon/Tap");
        var pieces = Game.Driver.Find("EquipPieces")!.GetInChildren<UIEquipList>()!.Items.ToArray();
        Game.Driver.Tap(Game.Driver.PlaceOf(pieces.First(static piece => piece is { IsEquip: false, IsUnlock: true }).Object));
        DoubleClick(Game.Driver.Find("EquipPieces/Wear")!);
        Assert.True(Game.Sees("EquipPieces/Strengthen"));
        Close();

        int ways = 0, pause = 18;
        ZREvents.Instance.AddAction(GEventKey.E_UI_INTERFSACE_GUID, _ => ways++);
        foreach (var task in GConfigData.Instance.DTask.DailyData.Values.Where(static task => task.Type == DataTaskDailyType.Daily).Take(2))
        {
            Player.DTask.TaskEvent(task.TargetType, -1, task.TargetKey, task.TargetValue);
            Open(UIManager.UIName.TaskDaily);
            DoubleClick(Game.Driver.Find("TasksWindow/Claim")!, pause);
            Assert.Equal(0, ways);
            Close();
            pause = 40; // nor do two calm presses
        }
    }

    [Fact]
    public void A_double_click_on_a_price_does_not_close_the_list_of_what_it_has_bought()
    {
        Open(UIManager.UIName.GiftPackPush);
        Game.Driver.Step(60);
        DoubleClick(Game.Driver.Find("GiftPushWindow/Buy")!);
        Assert.True(Game.Sees("RewardsWindow/Close"));
        Close();
    }

    [Theory]
    [InlineData("Revive/Paid")]
    [InlineData("Revive/Free")]
    public void A_tap_that_was_meant_for_the_fight_accepts_no_help_for_the_fallen_team(string offer)
    {
        (Player.Data.ResurrectionAdsCount, RoleManager.Instance.IsCanReviveByDiamond) = (1, true);
        ZREvents.Instance.PostEvent(GEventKey.E_HERO_ALL_DIE);
        Assert.True(Game.Driver.Until(() => Game.Sees(offer)));
        foreach (bool isSeen in (bool[])[false, true])
        {
            Game.Driver.Step(30);
            Game.Driver.Tap(Game.Driver.PlaceOf(Game.Driver.Find(offer)!));
            Game.Answered();
            Game.Driver.Step(30);
            Assert.Equal(!isSeen, Game.Sees(offer));
        }
        Close();
    }

    [Theory]
    [InlineData("Revive/Paid", 749, 0, 50)]
    [InlineData("Revive/Free", 331, 0, 50)]
    [InlineData("Revive/Paid", 749, 60, 30)]
    public void Who_taps_on_while_his_team_falls_accepts_no_help_until_his_hand_has_rested(string offer, float x, float spread, int slowest)
    {
        (Player.Data.ResurrectionAdsCount, RoleManager.Instance.IsCanReviveByDiamond) = (1, true);
        var place = Game.Driver.OnDesign(x, 1265);
        ZREvents.Instance.PostEvent(GEventKey.E_HERO_ALL_DIE);
        foreach (int pause in (int[])[30, 20, 15, 12, 10, 8, slowest, 25]) // frames from tap to tap, at many paces and at none
            for (int tap = 0; tap < 8; tap++)
            {
                Game.Driver.Tap(Game.Driver.OnDesign(x + (tap % 3 - 1) * spread, 1265));
                Game.Driver.Step(pause - 5);
            }
        Assert.True(Game.Sees(offer));
        Game.Driver.Step(60);
        Game.Driver.Tap(place);
        Game.Answered();
        Assert.False(Game.Driver.IsInReach(offer));
        Close();
    }

    [Theory]
    [InlineData(40)]
    [InlineData(20)]
    public void Who_reaches_for_help_before_it_can_be_pressed_gets_it_with_the_next_press(int pause)
    {
        RoleManager.Instance.IsCanReviveByDiamond = true;
        ZREvents.Instance.PostEvent(GEventKey.E_HERO_ALL_DIE);
        Assert.True(Game.Driver.Until(() => Game.Sees("Revive/Paid")));
        Game.Driver.Step(40);
        foreach (bool isTooSoon in (bool[])[true, false])
        {
            Game.Driver.Tap("Revive/Paid");
            Game.Driver.Step(pause);
            Assert.Equal(isTooSoon, Game.Driver.IsInReach("Revive/Paid"));
        }
        Close();
    }

    /// <summary>Presses twice on one place, slowly enough to press what has come up meanwhile.</summary>
    void DoubleClick(SceneObject target, int pause = 18)
    {
        var place = Game.Driver.PlaceOf(target);
        Game.Driver.Tap(place);
        Game.Driver.Step(pause);
        Game.Driver.Tap(place);
        Game.Answered();
        Game.Driver.Step(60);
    }

    [Theory]
    [InlineData(UIManager.UIName.Abyss, "", "AbyssWindow/MoreKeys", "Good/Buttons/Items")]
    [InlineData(UIManager.UIName.GuildManagement, "FoundGuildButton FoundGuild/ChangeColours", "GuildColours/TakeThese", "FoundGuild/Found")]
    [InlineData(UIManager.UIName.Pack, "BagWindow/Tabs/Gear", "BagWindow/Cell", "GearInfo/Decompose", "BagWindow/Grid")]
    [InlineData(UIManager.UIName.Equip, "Tabs/Relics RelicCell", "RelicDetail/Refine", "RelicRefine/Refine")]
    [InlineData(UIManager.UIName.Pub, "TavernWindow/BoardTab TavernWindow/Lucky/Choose WishItem#1", "LuckyHeroWindow/Confirm", "TavernWindow/Take")]
    public void No_button_that_asks_nothing_comes_up_where_somebody_may_press_once_more(
        UIManager.UIName window, string way, string pressed, string rash, string? around = null)
    {
        Open(window);
        foreach (string step in way.Split(' ', StringSplitOptions.RemoveEmptyEntries)) Tap(step);
        Game.Driver.Step(60);
        var place = OnScreen(around ?? pressed);
        Tap(pressed);
        Game.Driver.Step(60);
        Assert.True(Game.Sees(rash));
        for (int i = 0; Game.Sees($"{rash}#{i}"); i++)
        {
            var other = OnScreen($"{rash}#{i}");
            Assert.False(place.Min.X < other.Max.X && other.Min.X < place.Max.X && place.Min.Y < other.Max.Y && other.Min.Y < place.Max.Y, $"{place} {other}");
        }
        Close();
    }

    Rect OnScreen(string name)
    {
        var o = Game.Driver.Find(name)!;
        var (canvas, area) = (o.GetInParents<Canvas>()!, o.Rect!.Local);
        return Rect.Between(canvas.ToScreen(o.ToWorld(area.Min)), canvas.ToScreen(o.ToWorld(area.Max)));
    }

    [Fact]
    public void The_button_below_rewards_stays_in_its_place_however_many_there_are()
    {
        int[] relics = [.. GConfigData.Instance.DHallows.Data.Keys];
        HashSet<Vector2> after = [], afterFights = [];
        foreach (int count in (int[])[1, 4, 5, 8])
        {
            Open(UIManager.UIName.RankRewardGet, new UIRankRewardGet.OpenInfo([.. relics.Take(count).Select(static id => new UserData.Item { ID = id, Value = 1 })]));
            Note(after, "RewardsWindow/Close");
            Open(UIManager.UIName.DungeonFinish, new UIDungeonFinish.FinishInfo
            {
                IsWin = true, IsReceiveRewards = false, IsNoAdsReward = true,
                Rewards = [.. relics.Take(count).Select(static id => new DataReward { type = id, num = 1 })],
            });
            Note(afterFights, "DungeonFinish/GoOn");
        }
        Assert.Equal((1, 1), (after.Count, afterFights.Count));

        void Note(HashSet<Vector2> places, string button)
        {
            Assert.True(Game.Driver.Until(() => Game.Sees(button), 10));
            Game.Driver.Step(60);
            places.Add(Game.Driver.PlaceOf(Game.Driver.Find(button)!));
            Close();
        }
    }

    [Fact]
    public void The_main_task_is_claimed_and_does_not_lead_away_to_the_next_one()
    {
        var task = GConfigData.Instance.DTask.InfoMain(Player.DTask.MainTaskID);
        Player.DTask.TaskEvent(task.TargetType, -1, task.TargetKey, task.TargetValue);
        int ways = 0;
        ZREvents.Instance.AddAction(GEventKey.E_UI_INTERFSACE_GUID, _ => ways++);
        Assert.Equal(task.NextID, Press("TaskMain", static () => Player.DTask.MainTaskID));
        Assert.Equal(0, ways);
    }

    [Fact]
    public void Strength_grows_with_every_press()
    {
        Grant(KnownItem.Coins, 1_000_000);
        int level = Player.DEquip.EquipInfo(Weapon).StrengthenLv;
        Open(UIManager.UIName.Forge, Weapon);
        Assert.Equal(level + Presses, Press("ForgeStrengthen/Strengthen", static () => Player.DEquip.EquipInfo(Weapon).StrengthenLv));
    }

    [Fact]
    public void A_hero_gains_a_level_with_every_press()
    {
        int hero = Player.DHero.UserHeros().First();
        static int Level(int hero) => Player.DHero.UserHeroInfo(hero, out var owned) ? owned.Level : 0;
        int level = Level(hero);
        Open(UIManager.UIName.Upgrade, new UIHeroUpgrade.OpenInfo(0, [hero], IsCanUpgrade: true));
        Assert.Equal(level + Presses, Press("LevelUp", () => Level(hero)));
    }

    [Fact]
    public void The_pot_brews_with_every_press()
    {
        int material = Recipe.Cost[0].ID, owned = Owned(material);
        Open(UIManager.UIName.AlchemicPot);
        Assert.Equal(owned - Presses * Recipe.Cost[0].Value, Press("AlchemyWindow/Brew", () => Owned(material)));
    }

    [Fact]
    public void A_new_level_is_celebrated_after_a_dialogue_until_a_calm_press()
    {
        const int dialogue = 5101;
        ZREvents.Instance.PostEvent(GEventKey.E_UI_INTERFSACE_GETDIALOG, new DialogUI.DialogData(dialogue, UserData.EventType.None));
        Player.DPlayer.AddExp(GConfigData.Instance.DPlayerLevel.Info(Player.DPlayer.Level + 1).Exp, is_sync: false);
        static bool IsCelebrated() => UIManager.Instance.IsUIOnShowing(UIManager.UIName.Level);
        Assert.False(IsCelebrated());
        while (Speech.IsHeard) Press();
        Press();
        Assert.True(IsCelebrated());
        Game.Driver.Step(30);
        Press();
        Assert.False(IsCelebrated());

        void Press()
        {
            Game.Driver.Tap(Game.Driver.OnDesign(540, 1500));
            Game.Driver.Step(Between);
        }
    }

    [Fact]
    public void A_tap_that_was_meant_for_the_fight_does_not_hide_a_new_level()
    {
        UIManager.Instance.OpenUI(UIManager.UIName.Level);
        foreach (bool isSeen in (bool[])[false, true])
        {
            Game.Driver.Step(isSeen ? 30 : 1);
            Game.Driver.Tap("PlayerLevelWindow/Dim");
            Assert.Equal(!isSeen, UIManager.Instance.IsUIOnShowing(UIManager.UIName.Level));
        }
        Close();
    }

    static void Grant(int item, int number) => Player.DItem.AddItem(item, number, is_max_limit: false, is_event: true, is_tip_get: false);

    /// <summary>Presses a button as fast as a finger can, and reads what has come of it.</summary>
    int Press(string button, Func<int> result)
    {
        Game.Answered();
        for (int press = 0; press < Presses; press++)
        {
            Game.Driver.Tap(button);
            Game.Driver.Step(Between);
        }
        Game.Answered();
        int value = result();
        Close();
        return value;
    }
}
