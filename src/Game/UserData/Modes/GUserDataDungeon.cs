/// <summary>The dungeons: which are open, which have been beaten, and the day's score with its boxes.</summary>
public class GUserDataDungeon(GUserData root) : GUserDataBase(root)
{
    readonly record struct DungeonStateLog(bool IsUnlock, bool IsGet);

    Response.Dungeon? _dungeon_data;
    readonly Dictionary<int, Response.TaskBox> _dict_task = [];
    readonly Dictionary<int, DungeonStateLog> _dict_id_log = [];

    public Response.DungeonScoreTask? DungeonTaskData => _dungeon_data?.scoreTask;

    /// <summary>Stores the data on the dungeons that comes with the log-in. Later data is ignored until the log-out.</summary>
    public void SetData(Response.Dungeon? data)
    {
        if (_dungeon_data != null || data == null) return;
        _dungeon_data = data;
        foreach (var box in data.scoreTask?.taskBox ?? []) _dict_task[box.ID] = box;
    }

    public override void DataClear()
    {
        _dungeon_data = null;
        _dict_task.Clear();
        _dict_id_log.Clear();
    }

    /// <summary>Clears the score and closes every box.</summary>
    public override void NewDay()
    {
        SetScore(0);
        foreach (var box in _dict_task.Values) box.IsGet = false;
    }

    public bool IsTaskRewardReceived(int id) => _dict_task.TryGetValue(id, out var box) && box.IsGet;

    // All are closed until the list has been fetched.
    public bool IsDungeonUnlock(int dungeon_id) => _dict_id_log.TryGetValue(dungeon_id, out var log) && log.IsUnlock;
    public bool IsDungeonUnlock(int series, int difficulty) =>
        GConfigData.Instance.DDungeon.TryGetInfo(series, difficulty, out var row) && IsDungeonUnlock(row.ID);

    /// <summary>Whether the dungeon has been beaten, so that its reward can be had without a fight.</summary>
    public bool IsDungeonStateLog(int dungeon_id) => _dict_id_log.TryGetValue(dungeon_id, out var log) && log.IsGet;

    public void DungeonDataGet(System.Action? success) => Ask<Response.DungeonDataGet>(
        ServerDungeon.Instance.DungeonDataGet, reply =>
        {
            _dict_id_log.Clear();
            foreach (var dungeon in reply.items ?? []) _dict_id_log[dungeon.id] = new(dungeon.unlock, dungeon.isGet);
            success?.Invoke();
        }, isOverlayFirst: true);

    /// <summary>Pays for a dungeon.</summary>
    /// <param name="success">Called when the player can go in.</param>
    public void DungeonChallengeStart(int dungeon_id, System.Action? success) =>
        Spend<Response.DungeonChallengeStart>(
            (ok, error) => ServerDungeon.Instance.DungeonChallengeStart(dungeon_id, ok, error),
            reply => Root.BeginFight(reply.consume, success), isOverlayFirst: true);

    public void DungeonChallengeCompleted(int dungeon_id, bool is_win, System.Action? success) =>
        Conclude<Response.DungeonChallengeCompleted>(
            (ok, error) => ServerDungeon.Instance.DungeonChallengeCompleted(dungeon_id, is_win, ok, error), reply =>
            {
                SetScore(reply.score);
                success?.Invoke();
            });

    /// <summary>Opens the boxes that the score has reached, and grants what was in them.</summary>
    public void DungeonScoreRewardGet(System.Action? success) => Ask<Response.DungeonScoreRewardGet>(
        ServerDungeon.Instance.DungeonScoreRewardGet, reply =>
        {
            foreach (int id in reply.successIds ?? [])
                if (_dict_task.TryGetValue(id, out var box)) box.IsGet = true;
            Root.DoReward(reply.items ?? []);
            success?.Invoke();
        }, isOverlayFirst: true);

    /// <summary>Takes the reward of a beaten dungeon without a fight. Tells the gains, which are granted already.</summary>
    public void DungeonSweep(int dungeon_id, Action<List<UserData.Item>>? success)
    {
        Spend<Response.DungeonSweep>((ok, error) => ServerDungeon.Instance.DungeonSweep(dungeon_id, ok, error), reply =>
        {
            Root.DTask.TaskEvent(DataTaskTargetType.Dunegeon, (int)DataTaskDunegeonType.Dungeon, 0, 1);
            SetScore(reply.score);
            var gains = Root.DoReward(reply.items ?? []);
            success?.Invoke(gains);
        }, isOverlayFirst: true);
    }

    void SetScore(int score)
    {
        if (DungeonTaskData is { } today) today.score = score;
    }
}
