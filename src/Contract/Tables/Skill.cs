
/// <summary>
/// A skill of a hero, monster, building or scroll (<c>SkillParam</c>, key <c>ID</c>). <c>Param</c> is a JSON object with the
/// members that the skill's own code reads: of one of the records below, or of a record declared beside the skill. The last four
/// columns are a passive bonus; <c>Attribute</c> 0 means none.
/// </summary>
public sealed class DataSkillItem
{
    public int ID;
    public string Name = ""; // language key
    public string Desc = ""; // language key
    public string Icon = "";
    [JsonText] public string Param = "";
    public DataAttributeType Attribute;
    public bool Combat;
    public DataHeroEffectTarget Occupation;
    public int Value;
}

// What the table holds for most blows and shots. Heroes and bosses read it as the game's DataSkill, or as a record derived from that.

/// <summary>The parameters of a skill that strikes one target or an area. No code uses this record.</summary>
public sealed class DataSkillAtatck
{
    public float AttackDistance;
    public float EffectiveRadiu;
    public float DamageScale;
}

public sealed class DataSkillBullet1
{
    public float AttackDistance;
    public float BulletSpeed;
    public float BulletLife;
}

public sealed class DataSkillBullet2
{
    public float AttackDistance;
    public float BulletSpeed;
    public int TanCount;
    public float EffectiveRadiu;
}

public sealed class DataSkillBullet3
{
    public float AttackDistance;
    public float BulletLife;
    public float BulletSpeed;
    public int BulletCount;
    public float BulletAngle;
}

public sealed class DirectFlightRange
{
    public float AttackDistance;
    public float EffectiveRadiu;
    public float BulletLife;
    public float BulletSpeed;
    public int Buff; // a buff id
}

public sealed class DataAttack2
{
    public float AttackDistance;
}

/// <summary>The parameters of an ordinary monster's attack.</summary>
public sealed class DataMonsterLitterSkill
{
    public DataMonsterLitterAttackType AttackType;
    public float AttackDistance;
    public float EffectiveRadiu;
    public float BulletSpeed;
    public float BulletLife;
}

public enum DataMonsterLitterAttackType
{
    None = 0,
    Attack = 1,
    Bullet = 2,
    BulletParabola = 3,
    SelfExplosion = 4,
    BulletSummon = 5,
    BulletParabolaBao = 6,
    BulletStraightBao = 7,
}
