public partial class UserData
{
    /// <summary>One piece of equipment. Its score is worked out anew each time, from its table row, random attributes and strengthening.</summary>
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

        /// <summary>Adds the piece's attributes to <paramref name="sums"/>, with the bonus that equipment gets from the goddess's statue.</summary>
        public void AddAttributes(AttributeSums sums, int goddessLevel)
        {
            var config = GConfigData.Instance;
            var (type, value) = (Row.BaseAttaribute[0].attr, Row.BaseAttaribute[0].val);
            float share = config.DParameter.Pecent(config.DGoddessUpgrade.Info(goddessLevel).EquipAttr);
            sums.Add(type, value + (int)MathF.Floor(share * value) + AttrAdditionFromStrengthenLv);
            foreach (var attribute in RandomAttribute) sums.Add(attribute.Attribute.attr, attribute.Attribute.val);
        }

        /// <summary>Rolls the random attributes, as many as the piece's quality grants.</summary>
        /// <param name="locks">The attributes to keep, by their positions, counted from 1. They mean nothing before the first roll.</param>
        public void Roll(List<int>? locks = null)
        {
            var config = GConfigData.Instance;
            var pools = new List<int>(Row.Rndpro);
            int number = Math.Min(config.DParameter.EquipAttributeNumber(Row.Quality), pools.Count);
            if (number < 1) return;
            ZRTool.ListRandom(pools);
            if (locks == null) RandomAttribute.Clear();
            for (int i = 0; i < number; i++)
            {
                var drawn = config.DEquip.EquipRandomAttribute(pools[i]);
                var attribute = new EquipRandomAttribute
                {
                    Quality = drawn.Quality, Attribute = drawn.Attribute, Score = drawn.Score,
                };
                if (i >= RandomAttribute.Count) RandomAttribute.Add(attribute);
                else if (!locks!.Contains(i + 1)) RandomAttribute[i] = attribute;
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
