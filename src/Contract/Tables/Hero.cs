
/// <summary>
/// A hero (<c>Hero</c>, key <c>ID</c>). Templates follow from the names here: <c>Model</c> in battle, <c>ui_</c> + Model on
/// screens, <c>vp_</c> + Drawing for the tall painting.
/// </summary>
public sealed class DataHeroItem
{
    public int ID;
    public string Name = ""; // language key
    public string Model = "";
    public string UIModel = "";
    public string Drawing = "";
    public DataQuality Quality;
    public DHeroProfessions Professions;
    public int Fragments; // item id of the hero's fragments, one of its own for each hero
    public int FragmentsNum; // that the player gets for taking the hero in the tavern
    public int Compose; // fragments that recruit the hero
    public int Hp;
    public int Atk;
    public int Hpgrow; // for each level
    public int Atkgrow; // for each level
    public float MoveSpeed;
    public List<int> HeroEffectLv = []; // levels shown beside the talents
    public List<int> HeroEffect = []; // talents (HeroEffect ids), one every five levels
    public int BaseAtk;
    public List<int> Skill1 = []; // skill ids for skill level 1, 2, 3
    public List<int> Skill2 = [];
    public string DeathSound = "";
    public int Hide; // 1 = not in lists and pickers
    public List<int> Camp = [];
    public List<int> Orientation = [];
    public float ModelScale;
    public float DrawingScale;
}

public enum DHeroProfessions
{
    Strength = 1,
    Agility = 2,
    Intelligence = 3,
}

/// <summary>A hero level, with what it costs to reach it and the player level that it needs (<c>HeroUpgrade</c>, key <c>Level</c>).</summary>
public sealed class DataHeroUpgradeItem
{
    public int Level;
    public List<PlayerRecords.Item> Cost = [];
    public int Break; // 1 = this level is reached by a breakthrough
    public int PlayerLv;
}

/// <summary>
/// A star level of heroes (<c>HeroStar</c>, key <c>StarLevel</c>, from 0 without gaps). <c>Skill</c> holds the levels of both
/// skills, <c>Additon</c> the JSON of a <see cref="HeroStarAddition"/>:
/// <c>{ "Attribute": [ { "Attribute": 101, "Value": 1000 } ] }</c>.
/// </summary>
public sealed class DataHeroStarItem
{
    public int StarLevel;
    public int Fragment; // needed to reach this star from the one below
    public int[] Skill = [];
    [JsonText] public string Additon = "";
}

/// <summary>What a star adds. Only attack (101) and life (102) in ten-thousandths count.</summary>
public sealed class HeroStarAddition
{
    public List<BuffAttributeBonus> Attribute = [];
}

/// <summary>A talent (<c>HeroEffect</c>, key <c>ID</c>).</summary>
public sealed class DataHeroEffectItem
{
    public int ID;
    public string Effect = ""; // language key
    public DataHeroEffectTarget Target;
    public EffectType Type;
    public int Param; // ten-thousandths for the per-cent kinds

    /// <summary>What a talent improves. The names are older than their meaning: PowerPercent, for instance, raises life.</summary>
    public enum EffectType
    {
        PowerPercent = 1, // life in per cent
        AttackPercent = 2, // attack in per cent
        Skill1 = 3,
        Skill2 = 4,
        PowerValue = 5, // attack
        AttackValue = 6, // life
    }
}
