using System.Numerics;
using Mosslight.Engine;

public sealed class RegionStoryTests(MainSceneGame.Newcomer newcomer) : IClassFixture<MainSceneGame.Newcomer>
{
    readonly MainSceneGame game = newcomer.Game;

    static GUserData Player => GUserData.Instance;
    static UIBase? Window => UIManager.Instance.CurrentUI();

    [Theory]
    [InlineData("LanternMeadow", "Fernhollow", 108, 128)]
    [InlineData("WhisperingWood", "Owlgate", 131, 160)]
    [InlineData("LowlightFen", "Stiltwick", 163, 183, "MorrowsBall/Asleep")]
    [InlineData("SunnySteppe", "CaravanRest", 186, 206, "SleepingCaravan")]
    [InlineData("SnowbellHeights", "Woolcot", 209, 228, "GreatBell/Frozen")]
    [InlineData("FireMountain", "LampwrightTown", 231, 250)]
    public void Every_region_has_its_say_once_where_the_tasks_lead_and_its_lantern_burns_when_its_lord_has_fallen(
        string region, string village, int circle, int lord, string? asleep = null)
    {
        const float farSide = 4.4f; // a moss circle can be lit from here as well
        string light = $"{region}/GreatLantern/Lit";
        var people = game.Driver.Find("RegionStories/" + village)!;
        Assert.False(SpeaksAt(circle)); // nobody would see who speaks
        SceneContents.Of(people.Scene).Fogs.Find(fog => fog.Covers(people.WorldPosition))!.Object.Active = false;
        Assert.Equal((true, false), (SpeaksAt(circle), SpeaksAt(circle)));
        Assert.Equal((true, false), (SpeaksAt(lord), SpeaksAt(lord)));
        Player.Data.TaskMain.Current = 0;
        Player.DTask.MainCon.TaskMain.UpdateCurrentTask();
        Assert.True(asleep == null || game.Sees(asleep));
        var boss = MonsterManager.Instance.DicTaskBossForRevie[GConfigData.Instance.DTask.InfoMain(lord).TargetKey];
        boss.Die();
        Assert.False(game.Driver.Until(() => game.Sees(light), 1)); // the lord is seen to fall first
        UIMainSidebar.Current!.Open();
        Assert.False(game.Driver.Until(() => game.Sees(light), 2)); // a menu that is hidden while it slides in would cover the screen for ever
        UIMainSidebar.Current.Close();
        Assert.True(game.Driver.Until(() =>
        {
            Window?.Close(); // a new level, for instance
            return game.Sees(light);
        }));
        Assert.False(asleep != null && game.Sees(asleep)); // people speak of how it wakes
        Assert.False(game.Driver.Until(static () => Window != null, 2)); // nothing covers how the light comes
        Assert.True(game.Driver.Until(static () => Window is DialogIconUI, 2));
        var (lantern, view) = (game.Driver.Find(light)!.WorldPosition, Runtime.Current.Service<Cameras>().Main!.View.Bounds);
        Assert.True(view.Contains(lantern) && lantern.Y > view.Centre.Y); // the dialogue's box and figures cover what is below
        Assert.True(game.Driver.Until(HasReadAll));
        Assert.True(game.Driver.Until(static () => RoleManager.Instance.CameraState != CameraFollow.State.MOVE_TO_TARGET)); // it is back with the team
        Player.DTask.MainCon.TaskMain.NextTask(lord);
        Assert.False(boss.IsDie); // whoever is to be beaten is there
        Assert.Empty(game.Errors);

        bool SpeaksAt(int task)
        {
            Player.Data.TaskMain.ID = task;
            var way = GConfigData.Instance.DataPath.Info(GConfigData.Instance.DTask.InfoMain(task).Path).Pos;
            var place = new Vector2(way[0], way[1]);
            if (task == circle && village != "Fernhollow") place += Vector2.Normalize(place - people.WorldPosition) * farSide;
            foreach (var role in RoleManager.Instance.Roles) role.SetPosition(place);
            ZREvents.Instance.PostEvent(GEventKey.E_HERO_MOVE_TARGET, place); // else they walk back at once
            bool isHeard = game.Driver.Until(() => Speech.IsHeard, 2);
            Assert.True(!isHeard || game.Driver.Until(static () => !SignPlacer.Instance.Signs.Any(static sign => sign.IsSeen)));
            if (isHeard && task == circle) Assert.True(game.Driver.Until(() => Runtime.Current.Service<Cameras>().Main!.View.Bounds.Contains(people.WorldPosition)));
            Assert.True(game.Driver.Until(HasReadAll));
            Assert.True(game.Sees("MainUI/BG"));
            return isHeard;
        }
    }

    [Fact]
    public void Somebody_laughs_before_the_first_offer_is_shown()
    {
        RoleManager.Instance.TransmitHeros(new(0, -3), null, isHealed: true); // home, where nobody falls meanwhile
        Assert.True(game.Driver.Until(static () => !RoleManager.Instance.IsTravelling));
        Player.DPop.PopUI(UIManager.UIName.FeatureUnlock, new FeatureUnlock.FeatureUnlockParam(DataUnlockInfoID.FirstPay));
        Assert.True(game.Driver.Until(static () => Speech.IsHeard));
        Assert.Null(Window);
        Assert.True(game.Driver.Until(static () => Window is UIFirstPay, 30));
        UIManager.Instance.BackMain();
        Assert.False(game.Driver.Until(static () => Speech.IsHeard || Window != null, 2));
    }

    [Fact]
    public void The_bells_are_free_of_ice_once_the_task_of_their_lord_is_done()
    {
        Assert.Equal((true, false), BellAt(228));
        Assert.Equal((false, true), BellAt(229));

        (bool IsFrozen, bool IsFree) BellAt(int task)
        {
            (Player.Data.TaskMain.ID, Player.Data.TaskMain.Current) = (task, 0);
            Player.DTask.MainCon.TaskMain.UpdateCurrentTask();
            return (game.Sees("GreatBell/Frozen"), game.Sees("GreatBell/Free"));
        }
    }

    [Fact]
    public void An_elite_is_seen_to_fall_before_a_new_level_is_told_and_holds_nobody_up_without_one()
    {
        const int wobble = 1009, someExp = 20000;
        var (team, player) = (RoleManager.Instance, Player.DPlayer);
        HaveExp(someExp);
        HaveExp(someExp - player.LevelExp); // the level has just begun
        Assert.False(Falls());
        HaveExp(Player.Data.Exp + GConfigData.Instance.DPlayerLevel.Info(player.Level + 1).Exp - 1);
        Assert.Equal((true, false), (Falls(), ActorManager.Instance.IsHeld)); // the last shots fly on
        Assert.False(game.Driver.Until(() => Window != null, 1.5f));
        Assert.True(game.Driver.Until(() => Window is UILevel, 1));
        UIManager.Instance.BackMain();

        void HaveExp(int exp)
        {
            Player.Data.Exp = exp;
            player.CalculateLevel();
        }

        bool Falls()
        {
            MonsterCon elite = null!;
            MonsterManager.Instance.CreateMonster(wobble, team.TeamPosition, team.Object, monster => elite = monster);
            elite.Die();
            return Speech.IsHeard;
        }
    }

    bool HasReadAll()
    {
        if (game.Driver.IsInReach("DialogWindow/Node/Cover")) game.Driver.Tap("DialogWindow/Node/Cover");
        return !Speech.IsHeard;
    }
}
