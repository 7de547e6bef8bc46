using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// The dungeons that the player picks from a list. Each fight costs a ticket, a victory brings points, and the day's points open boxes. What was
/// in boxes that were not opened in time comes by letter.
/// </summary>
sealed class DungeonFeature : Feature
{
    [Answers(Action.DungeonDataGet)]
    static Response.DungeonDataGet Get(Call call)
    {
        var won = call.Player.Get<WonDungeons>().Ids;
        return new Response.DungeonDataGet
        {
            items = [.. call.Tables.Rows<DataDungeonItem>().Where(row => row.Difficulty > 0)
                .Select(row => new Response.DungeonItem { id = row.ID, unlock = IsOpen(call, row), isGet = won.Contains(row.ID) })],
        };
    }

    [Answers(Action.DungeonChallengeStart)]
    static Response.DungeonChallengeStart Start(Call call, Request.DungeonChallengeStart request)
    {
        var dungeon = Find(call, request.id);
        call.Player.Get<WonDungeons>().Running = dungeon.ID;
        return new Response.DungeonChallengeStart { result = true, lastId = dungeon.ID, consume = Pay(call, dungeon) };
    }

    [Answers(Action.DungeonChallengeCompleted)]
    static Response.DungeonChallengeCompleted Complete(Call call, Request.DungeonChallengeCompleted request)
    {
        var dungeon = Find(call, request.id);
        var won = call.Player.Get<WonDungeons>();
        if (request.success && won.Running == dungeon.ID)
        {
            won.Ids.Add(dungeon.ID);
            Score(call, dungeon);
        }
        won.Running = 0;
        return new Response.DungeonChallengeCompleted { score = Today(call).Score };
    }

    [Answers(Action.DungeonSweep)]
    static Response.DungeonSweep Sweep(Call call, Request.DungeonSweep request)
    {
        var dungeon = Find(call, request.id);
        if (!call.Player.Get<WonDungeons>().Ids.Contains(dungeon.ID)) throw new GameRefusal("not_enough_conditions");
        var items = Pay(call, dungeon);
        // Without drops of its own a sweep brings what the dungeon's monsters carry, one of each.
        var drops = dungeon.Sweep.Count > 0 ? dungeon.Sweep : dungeon.MonsterConf.ConvertAll(monster => monster.drop);
        items.AddRange(call.Ledger.Give(drops.SelectMany(drop => Drops.Roll(call, drop))));
        Score(call, dungeon);
        return new Response.DungeonSweep { score = Today(call).Score, items = items };
    }

    [Answers(Action.DungeonScoreRewardGet)]
    static Response.DungeonScoreRewardGet Open(Call call)
    {
        var boxes = Earned(call, Today(call));
        return new Response.DungeonScoreRewardGet
        {
            successIds = boxes.ConvertAll(box => box.ID),
            items = call.Ledger.Give(Gifts(boxes)),
        };
    }

    static List<DataDungeonScoreItem> Earned(Call call, DungeonPoints points) =>
        [.. call.Tables.Rows<DataDungeonScoreItem>().Where(box => box.Target <= points.Score && points.Opened.Add(box.ID))];

    static List<Response.Item> Gifts(List<DataDungeonScoreItem> boxes) => boxes.SelectMany(box => box.Reward.Take(1)).Items();

    public override void AfterAnswer(Call call)
    {
        if (call.Player.Get<DungeonPoints>().Period != 0) Today(call);
    }

    /// <summary>The points of today. The first call on a new day sends what the boxes of the last one still hold.</summary>
    static DungeonPoints Today(Call call)
    {
        var last = call.Player.Get<DungeonPoints>();
        var points = call.Player.Today<DungeonPoints>();
        if (last.Period < points.Period) MailFeature.SendLeftovers(call, "letter_unclaimed", Gifts(Earned(call, last)));
        return points;
    }

    public override void Fill(Response.GameDataGet data, Call call)
    {
        var points = Today(call);
        data.Dungeon = new Response.Dungeon
        {
            scoreTask = new Response.DungeonScoreTask
            {
                score = points.Score,
                taskBox = [.. call.Tables.Rows<DataDungeonScoreItem>()
                    .Select(box => new Response.TaskBox { ID = box.ID, IsGet = points.Opened.Contains(box.ID) })],
            },
        };
    }

    static DataDungeonItem Find(Call call, int id)
    {
        var dungeon = call.Tables.Find<DataDungeonItem>(row => row.ID == id);
        return dungeon != null && IsOpen(call, dungeon) ? dungeon : throw new GameRefusal("not_enough_conditions");
    }

    static bool IsOpen(Call call, DataDungeonItem dungeon) => dungeon.Unlock.TrueForAll(condition => condition.Type switch
    {
        DataUnlockInfoType.PlayerLevel => call.Level.Lv >= condition.Value,
        DataUnlockInfoType.TaskMain => call.Player.Get<MainTask>().Id > condition.Value,
        DataUnlockInfoType.DungeonWin => call.Player.Get<WonDungeons>().Ids.Contains(condition.Value),
        _ => true,
    });

    static List<Response.DetailItem> Pay(Call call, DataDungeonItem dungeon)
    {
        if (dungeon.Cost is not [var key, ..]) return [];
        if (!call.Ledger.CanPay(key.ID, key.Value)) throw new GameRefusal("get_key");
        return [call.Ledger.Pay(key.ID, key.Value)];
    }

    static void Score(Call call, DataDungeonItem dungeon)
    {
        Today(call).Score += dungeon.Score;
        call.Count(DataTaskTargetType.Dunegeon, (int)DataTaskDunegeonType.Dungeon, dungeon.ID);
    }
}

sealed class WonDungeons
{
    public HashSet<int> Ids = [];

    /// <summary>The dungeon whose ticket has been paid and whose end is awaited; 0 = none.</summary>
    public int Running;
}

sealed class DungeonPoints : PeriodRecord
{
    public int Score;
    public HashSet<int> Opened = [];
}
