/// <summary>One of a hero's two skills: its level, what the tables say about that, and how long until it comes again.</summary>
public sealed class SkillSlot
{
    readonly List<int> ids = [];

    /// <summary>0 is locked.</summary>
    public int Level { get; set; }

    /// <summary>The row of this level. Only for a skill that is unlocked.</summary>
    public int ID => ids[Math.Min(Level, ids.Count) - 1];

    public bool IsUnlocked => Level > 0 && ids.Count > 0;

    /// <summary>Null while it is locked.</summary>
    public DataSkill? Data { get; private set; }

    public int BlowsLeft { get; set; }
    public float SecondsLeft { get; set; }

    /// <summary>Skills without a count or a time work by themselves: they are never cast.</summary>
    public bool IsReady => Data is { } data && (data.TriggerCount > 0 || data.CD > 0) && BlowsLeft < 1 && SecondsLeft <= 0;

    public void Init(List<int> rows)
    {
        ids.Clear();
        ids.AddRange(rows);
    }

    public bool Has(int id) => ids.Contains(id);

    /// <summary>Another level brings other numbers, and the whole wait once more.</summary>
    public void Use(DataSkill? data)
    {
        Data = data;
        Restart();
    }

    public void Restart() => (BlowsLeft, SecondsLeft) = (Data?.TriggerCount ?? 0, Data?.CD ?? 0);

    /// <summary>The blows are counted anew; seconds that have begun run on.</summary>
    public void RestartCount() => BlowsLeft = Data?.TriggerCount ?? 0;

    public void MakeReady() => (BlowsLeft, SecondsLeft) = (0, 0);
}
