/// <summary>
/// What a task asks for, and how far the player has come. Some kinds count what happens; others read their progress off the
/// player's data, whatever was stored.
/// </summary>
public class TaskTargetBase(GUserData root)
{
    protected GUserData Root => root;

    public DataTaskTargetType Type { get; private set; }
    public int SubType { get; private set; }

    /// <summary>The thing meant: a monster, an item, a building, a tower …</summary>
    public int Key { get; private set; }

    /// <summary>The amount to reach. The progress may pass it.</summary>
    public int Value { get; private set; }
    public int CurrentValue { get; set; }

    /// <summary>The amount has been reached once; it stays so.</summary>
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

    /// <summary>Something of this kind has happened.</summary>
    public virtual void DoEvent(int key, int value)
    {
        if (!IsMeant(key)) return;
        if (Reached() == null) CurrentValue += value;
        CheckFinish();
    }

    /// <summary>Brings the progress up to date and sees whether it is enough.</summary>
    public void CheckFinish()
    {
        CurrentValue = Reached() ?? CurrentValue;
        if (CurrentValue >= Value) IsFinish = true;
    }

    /// <summary>Whether an event with this key is one for this target.</summary>
    protected virtual bool IsMeant(int key) => true;

    /// <summary>The progress as the player's data shows it; null where events are counted.</summary>
    protected virtual int? Reached() => null;
}
