using Mosslight.Engine;
using Counter = UserData.EventType;

/// <summary>Follows every guide to its end in the real windows. A finger that points at nothing would hold it up.</summary>
public sealed class FeatureGuideTests(MainSceneGame.Veteran veteran) : IClassFixture<MainSceneGame.Veteran>
{
    const int Step = 10, Patience = 3000;

    static GUserData Player => GUserData.Instance;
    readonly MainSceneGame game = veteran.Game;

    Driver Driver => game.Driver;

    public static TheoryData<Counter, int, System.Action> Guides => new()
    {
        { Counter.GuideForge, 4, () => ZREvents.Instance.PostEvent(GEventKey.E_BUILD_DATA_INITID, 2008) },
        { Counter.GuideGuddess, 4, () => ZREvents.Instance.PostEvent(GEventKey.E_BUILD_DATA_INITID, 2006) },
        { Counter.GuideDungeon, 2, () => ZREvents.Instance.PostEvent(GEventKey.E_BUILD_DATA_INITID, 2005) },
        { Counter.GuidePub, 3, () => ZREvents.Instance.PostEvent(GEventKey.E_BUILD_DATA_INITID, 2003) },
        { Counter.GuideHero, 3, () => ZREvents.Instance.PostEvent(GEventKey.E_UNLOCK_TIP_END, DataUnlockInfoID.HeroLists) },
        { Counter.GuideHeroAddTeam, 4, () => ZREvents.Instance.PostEvent(GEventKey.E_UI_INTERFSACE_GUID_CLOSE, GEventKey.E_GUIDE_BTN_GODDESS_RETURN) },
        { Counter.TaskNewHand, 1, () => ZREvents.Instance.PostEvent(GEventKey.E_TASK_NEW_HAND_TRANSMIT_VILLAGE) },
    };

    [Theory, MemberData(nameof(Guides))]
    public void A_guide_leads_to_its_end(Counter counter, int steps, System.Action begin)
    {
        Home();
        if (counter == Counter.GuideHeroAddTeam) LeaveSomebodyAtTheHearth();
        Player.DPlayer.SetEvent(counter, 0);
        Player.DPlayer.SetEvent(Counter.PubRecruitment, 0);
        begin();
        Assert.Equal(steps, Follow(() => Player.DPlayer.EventNumber(counter) == steps));
        // Once more changes nothing.
        Home();
        begin();
        Driver.Step(300);
        Assert.Equal(steps, Player.DPlayer.EventNumber(counter));
        Assert.False(Speech.IsHeard);

        int Follow(Func<bool> isOver)
        {
            var end = DateTime.UtcNow.AddMinutes(1);        // a busy machine answers late, which is not the guide's fault
            for (int waited = 0; waited < Patience && DateTime.UtcNow < end && !(isOver() && IsScreenFree);)
            {
                Answer();
                Driver.Step(Step);
                if (ZRWss.Instance.IsIdle) waited += Step;
                else Thread.Sleep(2);
            }
            return Player.DPlayer.EventNumber(counter);
        }
    }

    [Fact]
    public void The_tavern_explains_itself_at_the_next_visit_if_the_program_ended_too_early()
    {
        Home();
        Player.DPlayer.SetEvent(Counter.GuidePub, 1);
        Player.DPlayer.SetEvent(Counter.PubRecruitment, 0);
        UIManager.Instance.OpenUI(UIManager.UIName.Pub);
        Assert.True(game.Comes(static () => Speech.IsHeard));
        while (Speech.IsHeard)
        {
            Answer();
            Driver.Step(Step);
        }
    }

    bool IsScreenFree => !Speech.IsHeard && Driver.Find("GuideMask/Hole") == null;

    /// <summary>Presses the button at which a guide's finger points, or taps a speech or a reward away.</summary>
    void Answer()
    {
        if (Driver.IsInReach("DialogUI/Node/Cover")) Driver.Tap("DialogUI/Node/Cover");
        else if (Driver.IsInReach("DialogWindow/Node/Cover")) Driver.Tap("DialogWindow/Node/Cover");
        else if (Driver.Find("GuideMask/Hand") != null) Driver.Tap("GuideMask/Hole");
        else
            foreach (string way in (string[])["HeroGetWindow/Close", "RewardsWindow/Close"])
                if (Driver.IsInReach(way)) Driver.Tap(way);
    }

    void Home()
    {
        UIManager.Instance.BackMain();
        Player.DPop.DataClear();
        Driver.Step(60);
    }

    void LeaveSomebodyAtTheHearth()
    {
        var team = Player.DHero.TeamInfo(UserData.TeamType.World).Team;
        Player.DHero.LeaveTeam(UserData.TeamType.World, team[^1], () => { });
        game.Answered();
    }
}
