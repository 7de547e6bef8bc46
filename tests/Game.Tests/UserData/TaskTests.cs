using State = TaskItemBase.State;

public sealed class TaskTests : PlayerTest
{
    const int Ore = 2100, Timber2 = 2102, Food = 2103;

    GUserDataTask Tasks => Player.DTask;

    void Load(string main = "", string daily = "", string seven = "", string unlocks = "")
    {
        Config.DTask.Load(Rows(main), Rows(daily), Rows("""{"ID":1,"Type":1,"Target":20},{"ID":2,"Type":2,"Target":30}"""),
            Rows(seven), Rows(""));
        Config.DUnlock.Load(Rows($$"""{"ID":15},{"ID":23}{{unlocks}}"""));
        foreach (var part in Player.UserDatas) part.DataLoad();
        foreach (var part in Player.UserDatas) part.DataLoadLate();
        Tasks.TaskUpdateData();
    }

    TaskItemDaily Daily(int id) => Tasks.DailyCon.TaskDaily.GetTask(id);

    // (kind, sub-type, key) of the target, then (key, value) of the event, then what it adds up to
    [Theory]
    [InlineData(1, 1, 101, 101, 1, 1)]
    [InlineData(1, 1, 101, 102, 1, 0)]
    [InlineData(1, 2, 3, 101, 1, 1)]
    [InlineData(1, 2, 3, 102, 1, 0)]
    [InlineData(1, 3, 0, 102, 1, 1)]
    [InlineData(1, 9, 0, 102, 1, 0)]
    [InlineData(2, 3, Ore, Ore, 7, 7)]
    [InlineData(2, 2, 0, Timber2, 7, 7)]
    [InlineData(2, 2, 0, Food, 7, 0)]
    [InlineData(3, 1, 0, 0, 2, 2)]
    [InlineData(5, 1, 0, 6, 4, 1)] // an upgrade is one, whatever the level
    [InlineData(5, 1, 1, 6, 4, 3)] // the highest level
    [InlineData(5, 1, 2, 6, 4, 0)]
    [InlineData(5, 2, 0, 0, 1, 2)] // the heroes there are
    [InlineData(6, 1, 0, 1, 1, 1)]
    [InlineData(9, 1, 0, 0, 1, 1)]
    [InlineData(9, 3, 2, 2, 1, 1)]
    [InlineData(9, 3, 2, 3, 1, 0)]
    [InlineData(9, 4, 2, 2, 1, 5)]
    [InlineData(9, 6, 0, 0, 1, 6)]
    [InlineData(9, 8, 0, 0, 1, 3)]
    [InlineData(9, 10, 0, 0, 1, 9)]
    [InlineData(9, 13, 3, 3, 1, 1)]
    [InlineData(9, 99, 0, 0, 1, 0)]
    [InlineData(10, 1, 2003, 1, 1, 100)] // any building event will do once it stands
    [InlineData(10, 1, 2004, 2004, 1, 0)]
    [InlineData(10, 3, 2003, 2003, 1, 4)]
    [InlineData(11, 2, 0, 0, 1, 2)]
    [InlineData(12, 2, 0, 0, 3, 3)]
    public void Deeds_count_for_what_they_are(int kind, int subType, int key, int eventKey, int eventValue, int reached)
    {
        Config.DMonster.Load(Rows("""{"ID":101,"Type":3},{"ID":102,"Type":1}"""));
        Config.DGoddessWish.Load(Rows("""{"ID":1,"WishType":1}"""));
        Config.DHero.Load(Rows("""{"ID":6},{"ID":8}"""), Rows(""));
        var data = Player.Data;
        data.Heros = [new() { ID = 6, Level = 3 }, new() { ID = 8, Level = 1 }];
        data.TowerDatas = [new() { Type = DataTowerType.Strength, Floor = 5 }];
        data.Abyss.MaxLevel = 7;
        (data.GoddessDefense.MaxLevel, data.GoddessDefense.MaxWave) = (4, 9);
        data.DailyChallengeDatas = [new() { Type = DataDailyChallengeType.MineCave, MaxLevel = 2 }];
        data.BuildingDatas = [new() { ID = 2003, Level = 4 }];
        data.Exp = 100;
        foreach (var part in Player.UserDatas) part.DataLoad();

        var target = TaskTargetBase.CreateTaskTarget(Player, (DataTaskTargetType)kind);
        target.Init((DataTaskTargetType)kind, subType, key, 100);
        target.DoEvent(eventKey, eventValue);
        Assert.Equal((reached, reached >= 100), (target.CurrentValue, target.IsFinish));
    }

    [Fact]
    public void A_task_of_the_day_goes_from_deed_to_reward()
    {
        Load(daily: """
            {"ID":11,"Type":1,"TargetType":1,"TargetSubType":3,"TargetValue":3},
            {"ID":12,"Type":2,"TargetType":1,"TargetSubType":3,"TargetValue":9}
            """);
        var steps = new List<(State, State)>();
        Daily(11).OnEvent = (before, after) => steps.Add((before, after));
        Tasks.TaskEvent(DataTaskTargetType.Monster, 1, 5, 1); // asked for by id, this one counts them all
        for (int i = 0; i < 4; i++) Tasks.TaskEvent(DataTaskTargetType.Monster, -1, 5, 1);
        Assert.Equal([(State.Doing, State.Doing), (State.Doing, State.Doing), (State.Doing, State.Finish)], steps);
        Assert.True(Tasks.DailyCon.IsShowRedDot(DataTaskDailyType.Daily));
        Assert.False(Tasks.DailyCon.IsShowRedDot(DataTaskDailyType.Week));
        Assert.Equal(4, Tasks.DailyCon.TaskWeek.GetTask(12).CurrentValue);
        Assert.True(Tasks.DailyCon.TaskDailyItemData(11, out var record));
        Assert.Equal(3, record.Current);

        Daily(11).GetReward();
        Tasks.TaskUpdateData();
        Assert.Equal(State.Get, Daily(11).TaskState);
        Assert.False(Tasks.DailyCon.IsShowRedDot(DataTaskDailyType.Daily));
    }

    [Fact]
    public void Tasks_wait_for_their_features_through_scene_switches()
    {
        Player.Data.TaskDaily = new() { TaskItems = [new() { ID = 11, Current = 2 }] };
        Load(daily: """{"ID":11,"Type":1,"TargetType":1,"TargetSubType":3,"TargetValue":9,"Unlock":22}""",
            unlocks: """,{"ID":22,"Unlock":[{"Type":1,"Value":2}]}""");
        int opened = 0;
        Daily(11).OnActivated = () => opened++;
        Tasks.TaskEvent(DataTaskTargetType.Monster, -1, 5, 1);
        Assert.Equal((State.NotActivated, 0), (Daily(11).TaskState, Daily(11).CurrentValue));

        ZREvents.Instance.ClearAllEvent();
        Player.DPlayer.AddExp(100, is_sync: false);
        Tasks.TaskEvent(DataTaskTargetType.Monster, -1, 5, 1);
        Assert.Equal((State.Doing, 3, 1), (Daily(11).TaskState, Daily(11).CurrentValue, opened));
    }

    [Fact]
    public void The_main_task_counts_only_monsters_and_gathered_goods()
    {
        Load(main: """
            {"ID":101,"NextID":102,"TargetType":2,"TargetSubType":3,"TargetKey":2103,"TargetValue":10},
            {"ID":102,"NextID":103,"TargetType":11,"TargetSubType":1,"TargetValue":5},
            {"ID":103,"TargetType":1,"TargetSubType":3,"TargetValue":1}
            """);
        var (main, record) = (Tasks.MainCon.TaskMain, Player.Data.TaskMain);
        Tasks.TaskEvent(DataTaskTargetType.Item, -1, Ore, 4);
        Tasks.TaskEvent(DataTaskTargetType.Item, -1, Food, 12);
        Assert.Equal((State.Finish, 12, 12), (main.TaskCurrent.TaskState, main.TaskCurrent.CurrentValue, record.Current));

        // What a claim leaves behind.
        (record.ID, record.Current) = (102, 1);
        var next = Heard(GEventKey.E_TASK_MAIN_UPDATE_BOSS);
        main.TaskCurrent.GetReward();
        Assert.Equal([102], next);
        Tasks.TaskEvent(DataTaskTargetType.PlayerLevel, -1, 0, 1);
        Assert.Equal(1, main.TaskCurrent.CurrentValue);
        Tasks.MainCon.TaskMainModifyReceive(null, new() { ID = 102, Current = 9, TargetPoint = 20011 });
        Tasks.MainCon.TaskMainModifyReceive(null, new() { ID = 102, Current = 9, TargetPoint = 20013, Target = Ore });
        Assert.Equal(State.Doing, main.TaskCurrent.TaskState);
        Tasks.MainCon.TaskMainModifyReceive(null, new() { ID = 102, Current = 5 });
        Assert.Equal((State.Finish, 5), (main.TaskCurrent.TaskState, record.Current));

        (record.ID, record.Current) = (103, 1);
        main.TaskCurrent.GetReward();
        Assert.Equal(State.Finish, main.TaskCurrent.TaskState);
        main.TaskCurrent.GetReward();
        Assert.Equal((true, true), (main.IsFinishAll, record.IsGet));
    }

    [Fact]
    public void The_chain_goes_on_behind_what_was_the_last_task()
    {
        (Player.Data.TaskMain.ID, Player.Data.TaskMain.Current, Player.Data.TaskMain.IsGet) = (101, 7, true);
        Load(main: """
            {"ID":101,"NextID":102,"TargetType":1,"TargetSubType":3,"TargetValue":1},
            {"ID":102,"TargetType":1,"TargetSubType":3,"TargetValue":1}
            """);
        Assert.Equal((102, 0, State.Doing, false), (Tasks.MainTaskID, Tasks.MainCon.TaskMain.TaskCurrent.CurrentValue,
            Tasks.MainCon.TaskMain.TaskCurrent.TaskState, Tasks.MainCon.TaskMain.IsFinishAll));
    }

    [Fact]
    public void A_main_task_that_the_next_start_brings_is_not_shown_yet()
    {
        Player.Data.TaskMain.ID = 102;
        Load(main: """{"ID":101,"TargetType":1,"TargetSubType":3,"TargetValue":1}""");
        Assert.True(Tasks.MainCon.TaskMain.IsFinishAll);
    }
}
