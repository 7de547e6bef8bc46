/// <summary>One of a hero's two skills: its level, its values from the tables, and how long until he can use it again.</summary>
public sealed class SkillSlot
{
    readonly List<int> ids = [];

    /// <summary>The skill's level; 0 while it is locked.</summary>
    public int Level { get; set; }

    /// <summary>The number of the skill's row in the tables, at its present level. Only for a skill that is unlocked.</summary>
    public int ID => ids[Math.Min(Level, ids.Count) - 1];

    public bool IsUnlocked => Level > 0 && ids.Count > 0;

    /// <summary>The skill's values from the tables; null while it is locked.</summary>
    public DataSkill? Data { get; private set; }

    public int BlowsLeft { get; set; }
    public float SecondsLeft { get; set; }

    /// <summary>
    /// Whether the skill can be used now. A skill with neither a number of blows nor a cooldown works all the time and is never used.
    /// </summary>
    public bool IsReady => Data is { } data && (data.TriggerCount > 0 || data.CD > 0) && BlowsLeft < 1 && SecondsLeft <= 0;

    public void Init(List<int> rows)
    {
        ids.Clear();
        ids.AddRange(rows);
    }

    public bool Has(int id) => ids.Contains(id);

    /// <summary>Gives the skill the values of another level, and restarts its cooldown.</summary>
    public void Use(DataSkill? data)
    {
        Data = data;
        Restart();
    }

    public void Restart() => (BlowsLeft, SecondsLeft) = (Data?.TriggerCount ?? 0, Data?.CD ?? 0);

    /// <summary>Restarts the count of blows until the skill, but not its cooldown in seconds.</summary>
    public void RestartCount() => BlowsLeft = Data?.TriggerCount ?? 0;

    public void MakeReady() => (BlowsLeft, SecondsLeft) = (0, 0);
}
