/// <summary>
/// What the tables say about a blow or a skill. A hero's class derives its own record when its skill knows more; the members are the
/// names in the row's <c>Param</c>.
/// </summary>
public class DataSkill
{
    /// <summary>How near the target must be; 0 is as near as for a blow.</summary>
    public float AttackDistance;

    /// <summary>The size of what it strikes.</summary>
    public float EffectiveRadiu;
    public float DamageScale = 1;

    /// <summary>It comes after so many blows.</summary>
    public int TriggerCount;

    /// <summary>It comes after so many seconds.</summary>
    public float CD;

    public float BulletSpeed, BulletLife;

    /// <summary>What the victims get; none at 0.</summary>
    public int Buff;
}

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
