/// <summary>The dungeons' score of the day and its boxes.</summary>
public class GUserDataDungeon(GUserData root) : GUserDataBase(root)
{
    Response.Dungeon? _dungeon_data;

    public Response.DungeonScoreTask? DungeonTaskData => _dungeon_data?.scoreTask;

    /// <summary>Takes the record out of the game data, before the snapshot is made of it.</summary>
    public void SetData(Response.Dungeon? data) => _dungeon_data = data;

    public override void DataClear() => _dungeon_data = null;

    /// <summary>A new day begins: no score, and every box closed.</summary>
    public void Reset()
    {
        if (DungeonTaskData is not { } today) return;
        today.score = 0;
        foreach (var box in today.taskBox ?? []) box.IsGet = false;
    }
}
