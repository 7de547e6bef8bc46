
/// <summary>
/// A skill of a hero, monster, building or scroll (<c>SkillParam</c>, key <c>ID</c>). <c>Param</c> is a JSON object with the
/// members that the skill's own code reads, as a record of its own declares them. The last four columns are a passive bonus;
/// <c>Attribute</c> 0 means none.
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

/// <summary>The attack of an ordinary monster.</summary>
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
