/// <summary>Tests that what the player does while the server fails at everything is booked once the server is well.</summary>
public sealed class AilingServerTests
{
    public enum End { Stays, Leaves, Killed }

    const int Dungeon = 1001, King = 1009, Monsters = 1002, MonstersOfTheWeek = 2002, Goal = 4004, Trial = (int)GUserDataActivity.ActivityIdEnum.HeroTrial;
    const DataDailyChallengeType Forest = DataDailyChallengeType.Forest;

    [Theory]
    [InlineData(End.Stays)]
    [InlineData(End.Leaves)]
    [InlineData(End.Killed)]
    public async Task What_can_be_done_only_once_is_booked_later(End end)
    {
        await using var ground = await Playground.Open(isDeveloper: true);
        var game = ground.Start(out _);
        game.LogIn(MainSceneGame.Veterans);
        var player = game.Player;
        game.Do(done => player.DGuild.GetGuildListData(new() { name = "Lantern", page = 1, limit = 10 }, done));
        game.Do(done => player.DGuild.GuildJoin(player.DGuild.Guild_List_Datas.list![0].Id, done));
        game.Do(done => player.DArena.ArenaEnterDataGet(done));
        Response.ArenaRankData? opponent = null;
        game.Do(done => player.DArena.ArenaOpponentListGet(is_refresh: false, list =>
        {
            opponent = list[0];
            done();
        }));
        game.Do(done => player.DArena.ArenaChallengeStart(opponent!.userID, opponent.isBot, done));
        game.Do(done => player.DDungeon.DungeonChallengeStart(Dungeon, done));
        var (floor, score, task) = (player.DTower.TowerFloor(DataTowerType.Trial), player.DArena.MyRankData!.score, player.DTask.MainTaskID);
        var row = GConfigData.Instance.DTask.InfoMain(task); // to beat monsters
        var site = GConfigData.Instance.DBuilding.DicData.Values.First(site => !player.DBuilding.IsHasBuilding(site.ID)
            && site.Consume.Exists(cost => cost.type == DataConsumeType.Item && player.DItem.IsItemEnough(cost.id, cost.num)));
        var price = site.Consume.Find(cost => cost.type == DataConsumeType.Item && player.DItem.IsItemEnough(cost.id, cost.num))!;
        int draws = player.DPlayer.EventNumber(UserData.EventType.PubRecruitment);
        player.SyncServer();
        game.Until(static () => ZRWss.Instance.IsIdle);

        ground.IsAtFault = true;
        player.DTower.TowerPass(DataTowerType.Trial, floor);
        player.DDailyChallenge.LevelPass(Forest, 1);
        player.DArena.ChallengeCompleted(is_win: true, null);
        player.DDungeon.DungeonChallengeCompleted(Dungeon, is_win: true, null);
        player.DActivity.HeroSellTrialCon.ActivityHeroTrialChallengeCompleted(Trial, 7000, null);
        player.DGuildTrial.CurrentDamage = 8000;
        player.DGuildTrial.GuildBossChallengeCompleted(null);
        player.DTask.TaskEvent(row.TargetType, -1, row.TargetKey, row.TargetValue);
        player.DTask.TaskEvent(DataTaskTargetType.Monster, -1, King, 60);
        player.DTask.SaveTaskItem(GUserDataTask.TaskType.SevenTarget, Goal, 1);
        player.DStatistic.StatisticMonsterKill(GUserDataStatistic.StatisticPointEnum.MonsterIdKill, King, 1);
        player.DBuilding.Bring(site, price.id, 1);
        player.DPlayer.EventLog(UserData.EventType.PubRecruitment, 1);
        game.Until(static () => ZRWss.Instance.IsIdle && !NetWaits.Instance.Any); // nobody has to wait until the server is well
        game.Steps(60 * 31);
        if (end == End.Leaves) game.Close();
        ground.IsAtFault = false;
        if (end == End.Stays)
        {
            game.Steps(60 * 31);
            game.Until(static () => ZRWss.Instance.IsIdle);
            game.Do(player.DTask.MainCon.TaskRewardGet);
            game.Close();
        }

        game = ground.Enter();
        player = game.Player;
        if (end != End.Stays) game.Do(player.DTask.MainCon.TaskRewardGet);
        game.Do(done => player.DArena.ArenaEnterDataGet(done));
        game.Do(player.DDungeon.DungeonDataGet);
        game.Do(done => player.DActivity.HeroSellTrialCon.ActivityHeroTrialEnterDataGet(Trial, _ => done()));
        game.Do(player.DGuildTrial.GuildEnterBossChallenge);
        game.Do(done => player.DTask.SevenTargetCon.ServerGetData(_ => done()));
        bool isKingBeaten = false;
        game.Do(done => player.DActivity.ActivityQuestListGet(quests =>
        {
            isKingBeaten = quests.Exists(static quest => quest.taskList!.Exists(static step => step.completed));
            done();
        }));
        var tasks = player.DTask.DailyCon;
        Assert.Equal(
            (floor + 1, 2, true, true, 7000, 8000, row.NextID),
            (player.DTower.TowerFloor(DataTowerType.Trial), player.DDailyChallenge.DCData(Forest)!.MaxLevel, player.DArena.MyRankData!.score > score,
                player.DDungeon.IsDungeonStateLog(Dungeon), player.DActivity.HeroSellTrialCon.HeroTrialEnterData!.myDamage, player.DGuildTrial.MyDamage,
                player.DTask.MainTaskID));
        Assert.Equal((60 + row.TargetValue, 60 + row.TargetValue, 1, true, price.num - 1, draws + 1),
            (tasks.TaskDaily.GetTask(Monsters).CurrentValue, tasks.TaskWeek.GetTask(MonstersOfTheWeek).CurrentValue,
                player.DTask.SevenTargetCon.TaskItemData(Goal, out var goal) ? goal.Current : 0, isKingBeaten,
                player.DBuilding.GetUnlockConsumes(site.ID)?.Consumes.Find(need => need.ID == price.id)!.Value,
                player.DPlayer.EventNumber(UserData.EventType.PubRecruitment)));
        game.Close();
    }

    [Fact]
    public async Task What_is_reported_again_does_not_come_over_what_was_won_since()
    {
        await using var ground = await Playground.Open();
        var game = ground.Start(out var line);
        game.LogIn();
        game.Until(static () => ZRWss.Instance.IsIdle);
        line.Delay = (300, 300);
        ground.FailsAt("Challenges");
        game.Player.DDailyChallenge.LevelPass(Forest, 1);
        game.Player.DDailyChallenge.LevelPass(Forest, 2);
        int all = ZRWss.Instance.Queued;
        game.Until(() => ZRWss.Instance.Queued < all);
        ground.FailsAt();
        game.Player.SyncServer(); // reports the first level again, behind the second
        game.Until(static () => ZRWss.Instance.IsIdle);
        game.Close();

        game = ground.Enter();
        Assert.Equal(3, game.Player.DDailyChallenge.DCData(Forest)!.MaxLevel);
        game.Close();
    }

    [Fact]
    public async Task What_one_feature_fails_to_book_does_not_hold_up_every_press()
    {
        await using var ground = await Playground.Open(isDeveloper: true);
        var game = ground.Start(out _);
        game.LogIn(MainSceneGame.Veterans);
        game.Until(static () => ZRWss.Instance.IsIdle);
        ground.FailsAt("DailyTasks", "WeeklyTasks");
        game.Player.DTask.TaskEvent(DataTaskTargetType.Monster, -1, King, 1);
        game.Until(static () => ZRWss.Instance.IsIdle);
        game.Player.SyncTime = 60;
        long before = ZRNet.MaxTs;
        const int presses = 10;
        for (int i = 0; i < presses; i++) game.Do(done => game.Player.DArena.ArenaEnterDataGet(done));
        Assert.InRange(ZRNet.MaxTs - before, presses + 2, presses + 5); // both tasks are reported again, once or twice
    }
}
