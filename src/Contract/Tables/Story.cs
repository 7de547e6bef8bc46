/// <summary>A line of dialogue (<c>Story</c>, key <c>ID</c>).</summary>
public sealed class DataStoryItem
{
    public int ID;
    public int Next; // 0 = the dialogue ends
    public string Speaker = ""; // language key
    public string Content = ""; // language key
    public string Spine = ""; // the speaker's portrait
    public int Position; // 0 = left, 1 = right
    public int Toward;
}

/// <summary>A step of one of the four opening scenes (<c>StartLevel</c>, key <c>MapType</c> + <c>ID</c>).</summary>
public sealed class DataStartLeveltem
{
    public int ID;
    public int NextID; // 0 = the last one
    public int MapType; // 1 to 4
    public int ActionType; // a StartLevelActionType
    public string[] Param = []; // depends on ActionType
}

public enum StartLevelActionType
{
    Dialog = 1,
    Move = 2,
    CameraMove = 3,
    Animation = 4,
    Battle = 5,
}

/// <summary>
/// A step of a story inside the main game (<c>MainStory</c>, key <c>ID</c>). <c>Scene</c>: 1 saving the village, 2 dungeon,
/// 3 dungeon guest, 4 first purchase, 5 Wishing Tree, 6 fishing, 7 tower, 8 helping heroes.
/// </summary>
public sealed class DataMainStoryItem
{
    public int ID;
    public int Scene;
    public int TriggerType;
    public int ActionType; // a MainStory
    public string[] Param = []; // depends on ActionType
    public int CompletionPoint;
}

/// <summary>What a story step does.</summary>
public enum MainStory
{
    Dialog = 1,
    Move = 2,
    CameraMove = 3,
    Animation = 4,
    Battle = 5,
    PointGuide = 6,
    RefreshMonster = 7,
    PopInterface = 8,
}
