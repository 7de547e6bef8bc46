/// <summary>
/// What a task asks for, and how far the player has come with it. Some kinds of targets count events; others take the
/// progress from the player's data, such as his level.
/// </summary>
public class TaskTargetBase(GUserData root)
{
    protected GUserData Root => root;

    public DataTaskTargetType Type { get; private set; }
    public int SubType { get; private set; }

    /// <summary>The id of the monster, item, building, tower and so on that the task is about.</summary>
    public int Key { get; private set; }

    /// <summary>The amount to reach. The progress may pass it.</summary>
    public int Value { get; private set; }
    public int CurrentValue { get; set; }

    /// <summary>Whether the amount has been reached. It stays so, even if the progress falls again.</summary>
    public bool IsFinish { get; private set; }

    public static TaskTargetBase CreateTaskTarget(GUserData root, DataTaskTargetType type) => type switch
    {
        DataTaskTargetType.Monster => new TaskTargetMonster(root),
        DataTaskTargetType.Item => new TaskTargetItem(root),
        DataTaskTargetType.Pub => new TaskTargetPub(root),
        DataTaskTargetType.ArcherTower => new TaskTargetArcherTower(root),
        DataTaskTargetType.Hero => new TaskTargetHero(root),
        DataTaskTargetType.Talent => new TaskTargetTalent(root),
        DataTaskTargetType.TreasureBox => new TaskTargetTreasureBox(root),
        DataTaskTargetType.Login => new TaskTargetLogin(root),
        DataTaskTargetType.Dunegeon => new TaskTargetDunegeon(root),
        DataTaskTargetType.Building => new TaskTargetBuilding(root),
        DataTaskTargetType.PlayerLevel => new TaskTargetPlayerLevel(root),
        DataTaskTargetType.Equip => new TaskTargetEquip(root),
        DataTaskTargetType.Explore => new TaskTargetExplore(root),
        _ => new TaskTargetBase(root),
    };

    public void Init(DataTaskTargetType type, int subType, int key, int value) =>
        (Type, SubType, Key, Value) = (type, subType, key, value);

    /// <summary>Counts an event of the target's type.</summary>
    public virtual void DoEvent(int key, int value)
    {
        if (!IsMeant(key)) return;
        if (Reached() == null) CurrentValue += value;
        CheckFinish();
    }

    /// <summary>Brings the progress up to date, and marks the target as reached if it is high enough.</summary>
    public void CheckFinish()
    {
        CurrentValue = Reached() ?? CurrentValue;
        if (CurrentValue >= Value) IsFinish = true;
    }

    /// <summary>Whether an event with this key counts for this target.</summary>
    protected virtual bool IsMeant(int key) => true;

    /// <summary>The progress as the player's data shows it, such as his level; null for targets that count events.</summary>
    protected virtual int? Reached() => null;
}
