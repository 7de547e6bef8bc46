using State = TaskItemBase.State;

/// <summary>Tasks, seven-day goals and mail against a real server.</summary>
public sealed class TaskPlayTests
{
    const int Timber = 2102, Hut = 8003;

    [Fact]
    public async Task The_main_chain_moves_by_deeds_and_by_what_the_server_sees()
    {
        await using var ground = await Playground.Open();
        var game = ground.Enter();
        var player = game.Player;
        var main = player.DTask.MainCon;
        player.DTask.TaskEvent(DataTaskTargetType.Item, -1, Timber, 10);
        game.Do(main.TaskRewardGet);
        main.TaskMain.TaskCurrent.GetReward();
        Assert.Equal((102, State.Doing), (player.DTask.MainTaskID, main.TaskMain.TaskCurrent.TaskState));
        Assert.Equal(110, player.DItem.ItemValue(2103));

        player.DBuilding.SaveBuildingData(new() { ID = Hut, Level = 1 }, is_unlock: true);
        game.Until(() => main.TaskMain.TaskCurrent.TaskState == State.Finish);
        game.Do(main.TaskRewardGet);
        main.TaskMain.TaskCurrent.GetReward();

        // Too early: nothing is called, and nothing is lost.
        main.TaskRewardGet(() => Assert.Fail("There was nothing to claim"));
        game.Until(() => game.Tips.Count > 0 && !game.IsWaiting);
        Assert.Equal((103, State.Doing), (player.DTask.MainTaskID, main.TaskMain.TaskCurrent.TaskState));

        game = ground.Enter();
        Assert.Equal(103, game.Player.DTask.MainTaskID);
        game.Close();
    }

    [Fact]
    public async Task Main_tasks_about_floors_and_levels_are_finished_when_the_last_one_is_won()
    {
        const int tower = 135, vigil = 203, abyss = 187;
        await using var ground = await Playground.Open(isDeveloper: true);
        var game = ground.Enter();
        var player = game.Player;
        Win(tower, 3, floor => player.DTower.TowerPass(DataTowerType.Trial, floor));
        Win(vigil, 4, level =>
        {
            player.DGoddessDefense.SetLevel(level);
            player.DGoddessDefense.GoddessDefensePass();
        });
        Win(abyss, 2, floor =>
        {
            player.DAbyss.LevelPass(12);
            player.DAbyss.SetLevel(floor + 1);
        });
        game.Close();

        void Win(int task, int last, Action<int> win)
        {
            game.Do(done => player.DCheat.TestTaskMainCheat(task, 0, done));
            var main = player.DTask.MainCon;
            for (int number = 1; number <= last; number++)
            {
                Assert.Equal(State.Doing, main.TaskMain.TaskCurrent.TaskState);
                win(number);
                player.SyncServer();
                game.Until(() => main.TaskMain.TaskCurrent.CurrentValue == number && ZRWss.Instance.IsIdle);
            }
            Assert.Equal(State.Finish, main.TaskMain.TaskCurrent.TaskState);
            game.Do(main.TaskRewardGet); // the server agrees
        }
    }

    [Fact]
    public async Task A_new_day_begins_with_new_tasks()
    {
        const int monsters = 1002, elites = 1003, daysOfTheWeek = 2001, monstersOfTheWeek = 2002, boss = 101, elite = 109, firstGoalOfDayTwo = 4007, level = 11;

        // A Monday, so that the next day is in the same week.
        var clock = new StoppedClock(new(2031, 3, 3, 12, 0, 0, TimeSpan.Zero));
        await using var ground = await Playground.Open(isDeveloper: true, clock);
        var game = ground.Enter();
        game.Do(done => game.Player.DCheat.TestTaskMainCheat(130, 0, done));
        Assert.Equal(1, game.Player.DTask.DailyCon.TaskWeek.GetTask(daysOfTheWeek).CurrentValue); // the tasks open after the log-in

        game = ground.Enter();
        var player = game.Player;
        Assert.Equal(1, player.DTask.DailyCon.TaskWeek.GetTask(daysOfTheWeek).CurrentValue);
        var (day, goals) = (player.DTask.DailyCon, player.DTask.SevenTargetCon);
        game.Until(() => goals.TaskSevenTarget.Tasks.Count > 0 && player.ServerToday > 0);
        Assert.Equal(State.Finish, day.TaskDaily.GetTask(1001).TaskState); // for logging in
        Assert.Equal(State.NotActivated, goals.TaskSevenTarget.GetTask(firstGoalOfDayTwo).TaskState);

        for (int i = 0; i < 60; i++) player.DTask.TaskEvent(DataTaskTargetType.Monster, -1, boss, 1);
        bool isClaimed = false;
        day.DailyItemGet(DataTaskDailyType.Daily, [1001, monsters], isAnswered => isClaimed = isAnswered);
        game.Until(() => isClaimed);
        Assert.Equal(30, day.TaskDailyScore(DataTaskDailyType.Daily));
        Assert.True(day.IsHasScoreFinish(DataTaskDailyType.Daily));
        List<UserData.Item>? gains = null;
        day.TaskDailyBoxSaveGet(DataTaskDailyType.Daily, [3001, 3002], (_, items) => gains = items);
        game.Until(() => gains != null);
        Assert.Equal([(2104, 20), (2108, 5)], gains!.Select(item => (item.ID, item.Value)));
        Assert.False(day.IsHasScoreFinish(DataTaskDailyType.Daily));
        day.TaskDaily.GetTask(monsters).GetReward();

        player.DTask.TaskEvent(DataTaskTargetType.Monster, -1, elite, 1);
        clock.Now += TimeSpan.FromDays(1);
        player.DTask.TaskEvent(DataTaskTargetType.Monster, -1, elite, 1); // the game has not heard of the new day yet
        game.Until(() => day.TaskDaily.GetTask(monsters).TaskState == State.Doing
            && goals.TaskSevenTarget.GetTask(firstGoalOfDayTwo).TaskState == State.Doing);
        Assert.Equal((0, 0), (day.TaskDaily.GetTask(monsters).CurrentValue, day.TaskDailyScore(DataTaskDailyType.Daily)));
        Assert.Equal(0, day.TaskDaily.GetTask(elites).CurrentValue);
        game.Until(() => day.TaskWeek.GetTask(monstersOfTheWeek).CurrentValue == 62);
        Assert.Equal(2, day.TaskWeek.GetTask(daysOfTheWeek).CurrentValue);

        // What the player's state shows needs no deed.
        player.DPlayer.AddExp(100_000, is_sync: true);
        Assert.Equal(State.Finish, goals.TaskSevenTarget.GetTask(4001).TaskState);
        gains = null;
        goals.TaskItemGet([4001, level], (_, items) => gains = items);
        game.Until(() => gains != null);
        Assert.Equal([(2000, 30)], gains!.Select(item => (item.ID, item.Value)));

        for (int i = 0; i < 3; i++) player.DTask.TaskEvent(DataTaskTargetType.Monster, -1, boss, 1);
        game.Until(static () => ZRWss.Instance.IsIdle);
        game = ground.Enter();
        (day, goals) = (game.Player.DTask.DailyCon, game.Player.DTask.SevenTargetCon);
        game.Until(() => goals.TaskSevenTarget.Tasks.Count > 0);
        Assert.Equal(State.Get, goals.TaskSevenTarget.GetTask(4001).TaskState);
        Assert.Equal((3, 65), (day.TaskDaily.GetTask(monsters).CurrentValue, day.TaskWeek.GetTask(monstersOfTheWeek).CurrentValue));
        game.Close();
    }

    [Fact]
    public async Task Beaten_monsters_reach_the_server_in_one_report()
    {
        const int kingOfTheMeadow = 1009;
        const GUserDataStatistic.StatisticPointEnum byId = GUserDataStatistic.StatisticPointEnum.MonsterIdKill;

        await using var ground = await Playground.Open();
        var game = ground.Enter(syncTime: 1000);
        var steps = new List<Response.ActivityQuestModify>();
        ServerActivity.Instance.ActivityQuestModifyReceive += (_, push) => steps.AddRange(push);
        var statistic = game.Player.DStatistic;
        for (int i = 0; i < 3; i++) statistic.StatisticMonsterKill(byId, kingOfTheMeadow, 1);
        game.Steps(20);
        Assert.Empty(steps);
        game.Player.SyncServer();
        game.Until(() => steps.Count == 1);

        // Whoever comes next has not beaten it.
        statistic.StatisticMonsterKill(byId, 1038, 1);
        statistic.DataClear();
        game.Player.SyncServer();
        game.Do(done => game.Player.DArena.ArenaEnterDataGet(done));
        Assert.Single(steps);
        game.Close();
    }
}
