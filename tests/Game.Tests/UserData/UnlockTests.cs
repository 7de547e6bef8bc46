using Mosslight.Engine;

public sealed class UnlockTests : PlayerTest
{
    const DataUnlockInfoID Map = DataUnlockInfoID.Map, Shop = DataUnlockInfoID.Shop, Chat = DataUnlockInfoID.Chat;

    GUserDataUnlock Unlocks => Player.DUnlock;

    void Load(string rows)
    {
        Config.DUnlock.Load(Rows(rows));
        foreach (var part in Player.UserDatas) part.DataLoad();
        Unlocks.DataLoadLate();
    }

    [Fact]
    public void A_feature_opens_once_when_all_its_conditions_hold()
    {
        Player.Data.Exp = 100; // level 2
        Load("""
            {"ID":14,"Unlock":[{"Type":1,"Value":2}]},
            {"ID":16,"Show":1,"Unlock":[{"Type":1,"Value":3},{"Type":1,"Value":4},{"Type":5,"Value":1}]},
            {"ID":26,"Unlock":[{"Type":10}]}
            """);
        var opened = Heard(GEventKey.E_UNLOCK_UNLOCK_ID);
        Assert.Equal((true, false), (Unlocks.IsUnlock(Map), Unlocks.IsUnlock(Shop)));

        Player.DPlayer.AddExp(200, is_sync: false);
        Assert.Empty(opened);
        Player.DPlayer.AddExp(300, is_sync: false);
        Unlocks.DoUnlockEvent(DataUnlockInfoType.HeroNumber);
        Unlocks.DoUnlockEvent(DataUnlockInfoType.MainStory);
        Assert.Equal([Shop], opened);
        Assert.Equal((true, false), (Unlocks.IsUnlock(Shop), Unlocks.IsUnlock(Chat)));
        Assert.Equal(UIManager.UIName.FeatureUnlock, Player.DPop.PopUIInfo.Name);

        // The program ends before the news is shown: it waits at the next start, until it has been seen.
        Player.DPop.DataClear();
        Unlocks.DataLoadLate();
        Assert.Equal(new FeatureUnlock.FeatureUnlockParam(Shop), Player.DPop.PopUIInfo.Value);
        Unlocks.Seen(Shop);
        Player.DPop.DataClear();
        Unlocks.DataLoadLate();
        Assert.False(Player.DPop.IsNeedPop);
    }

    [Fact]
    public void News_outlasts_a_program_that_is_ended_by_force()
    {
        string file = Path.GetTempFileName();
        File.Delete(file);
        try
        {
            Player.Runtime.Use(new StoredSettings(file), owned: false);
            Unlocks.Announce(Shop);
            Player.Runtime.Use(new StoredSettings(file), owned: false);
            Player.DPop.DataClear();
            Unlocks.DataLoadLate();
            Assert.Equal(new FeatureUnlock.FeatureUnlockParam(Shop), Player.DPop.PopUIInfo.Value);
        }
        finally
        {
            File.Delete(file);
        }
    }

    [Fact]
    public void Main_tasks_open_features_when_they_are_passed()
    {
        Player.Data.TaskMain.ID = 105;
        Load("""{"ID":14,"Unlock":[{"Type":9,"Value":104}]},{"ID":16,"Show":1,"Unlock":[{"Type":9,"Value":105}]}""");
        Assert.Equal((true, false), (Unlocks.IsUnlock(Map), Unlocks.IsUnlock(Shop)));

        // The program ends before the answer to a claim is heard: the player is told at the next start, if the claim has reached the server.
        Player.DTask.MainCon.TaskRewardGet(null);
        Unlocks.DataLoadLate();
        Assert.False(Player.DPop.IsNeedPop);
        Player.Data.TaskMain.ID = 106;
        Unlocks.DataLoadLate();
        Assert.Equal(new FeatureUnlock.FeatureUnlockParam(Shop), Player.DPop.PopUIInfo.Value);
    }
}
