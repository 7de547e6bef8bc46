using System.Numerics;
using Mosslight.Engine;

/// <summary>How things look: colours and pictures by quality, profession and slot, the layers that attacks reach, and a few rules.</summary>
public class GConfig : ZRSingletonAsset<GConfig>
{
    // Bit n of a mask stands for layer n.
    public int GatherLayer;
    public int AttackActorLayer;
    public int ActorLayer;

    public FogDisapperAnimation[] FogDisapperAnimations = [];
    public FogStarAnimation[] FogStarAnimations = [];
    public List<DataQualityIcon> QualityIcon = [];
    public List<FishPondLayoutConfig> FishPondLayoutData = [];
    public List<FishDataQualityIcon> FishQualityIcon = [];

    /// <summary>Attributes that count for a hero's power beside attack and life.</summary>
    public DataAttributeType[] HeroPowerAttribute = [];

    public List<HeroProfessionIcon> ProfessionIcon = [];
    public TipInSceneColor[] TipInSceneColors = [];
    public Colour MonsterColor;
    public Colour RoleColor;
    public Colour BeAttackColorMonster;
    public Colour BeAttackColorRole;
    public Colour BeAttackColorResource;
    public Colour ColorofFury;
    public Colour ColorofFuryShen;
    public Colour BeAttacBuffColor;

    /// <summary>The items of which the player can get half as many again by watching an advert.</summary>
    public List<int> AdsItems = [];

    /// <summary>
    /// The size of the area around a place, in world units, whose actors are looked up or paused together. It is larger than the screen.
    /// </summary>
    public Vector2 ScreenSizeFar;

    public EquipPositionInfo[] EquipPositionInfos = [];
    public Colour ColorAttrAdditionPositive;
    public Colour ColorAttrAdditionNegative;

    /// <summary>The pictures and colours that show a quality. The texts are names of sprites.</summary>
    public struct DataQualityIcon
    {
        public DataQuality Quality;
        public Colour Color;
        public string HeroCard;
        public string HeroCardTop;
        public string Item;
        public string Card;
        public string Bouns;
        public string Pack;
        public string NewQuaCard;
        public Colour PackDetailColor;
        public string HallowQua;
    }

    public struct FishDataQualityIcon
    {
        public FishQuality Quality;
        public Colour Color;
        public string Memo;
        public string Pack;
    }

    public struct HeroProfessionIcon
    {
        public DHeroProfessions Profession;
        public string Icon;
    }

    /// <summary>Where the fish of one layer of the pond may swim: upper and lower bound.</summary>
    public struct FishPondLayoutConfig
    {
        public FishPondLayout Layout;
        public List<float> MovePos;
    }

    public struct FogDisapperAnimation
    {
        public List<string> Keys;
    }

    public struct FogStarAnimation
    {
        public List<string> Keys;
    }
}

public struct TipInSceneColor
{
    public TipInSceneType Type;
    public Colour Color;
}

public struct EquipPositionInfo
{
    public DataEquipPosition Position;
    public string Icon;
}

/// <summary>The kinds of text that float up from an actor.</summary>
public enum TipInSceneType
{
    Damage = 0,
    Critical = 1,
    Miss = 2,
    Exp = 3,
    AddHp = 4,
    Drop = 5,
}
