public partial class UserData
{
    /// <summary>One piece of equipment. Its score follows from its table row and its attributes and is never stored.</summary>
    public class Equip
    {
        public int InstanceID;
        public int ID;
        public bool IsEquip;
        public List<EquipRandomAttribute> RandomAttribute = [];
        public int StrengthenLv;

        DataEquipItem Row => GConfigData.Instance.DEquip.EquipInfo(ID);

        public int Score => Row.Score + ScoreFromRandomAttr + ScoreFromStrengthenLv;
        public int ScoreFromStrengthenLv => Row.GrowScore * StrengthenLv;
        public int AttrAdditionFromStrengthenLv => Row.GrowAttaribute[0].val * StrengthenLv;

        public int ScoreFromRandomAttr
        {
            get
            {
                int score = 0;
                foreach (var attribute in RandomAttribute) score += attribute.Score;
                return score;
            }
        }

        public Request.Equip ConvertToNetEquip() => new()
        {
            id = ID,
            InstanceID = InstanceID,
            IsEquip = IsEquip,
            RandomAttributes = RandomAttribute.ConvertAll(a => a.ToNet()),
            Score = Score,
            StrengthenLv = StrengthenLv,
        };

        public static Equip FromNet(Response.Equip equip) => new()
        {
            InstanceID = equip.InstanceID,
            ID = equip.id,
            IsEquip = equip.IsEquip,
            RandomAttribute = ConvertAll(equip.RandomAttributes, EquipRandomAttribute.FromNet),
            StrengthenLv = equip.StrengthenLv,
        };
        public static List<Equip> FromNetList(List<Response.Equip>? equips) => ConvertAll(equips, FromNet);
    }

    public class EquipRandomAttribute
    {
        public DataQuality Quality;
        public DataEquipBaseAttribute Attribute = new();
        public int Score;

        public Request.EquipAttribute ToNet() => new()
        {
            Quality = (int)Quality,
            Attribute = new Request.EquipExtAttribute { attr = (int)Attribute.attr, val = Attribute.val },
            Score = Score,
        };

        public static EquipRandomAttribute FromNet(Response.EquipAttribute attribute) => new()
        {
            Quality = (DataQuality)attribute.Quality,
            Attribute = new() { attr = (DataAttributeType)attribute.Attribute.attr, val = attribute.Attribute.val },
            Score = attribute.Score,
        };
    }
}
