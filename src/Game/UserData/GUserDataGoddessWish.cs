/// <summary>The wishes that the goddess has granted, and what they add up to.</summary>
public partial class GUserDataGoddessWish(GUserData root) : GUserDataBase(root)
{
    readonly Dictionary<int, UserData.GoddessWishItem> _dic_goddess_wish_item = [];
    readonly Dictionary<DataAttributeType, int> _dic_goddess_wish_attribute = [];

    public GoddessWishData GWData { get; private set; } = new();

    public override void DataLoad()
    {
        DataClear();
        foreach (var wish in Data.GoddessWish)
        {
            _dic_goddess_wish_item[wish.ID] = wish;
            for (int level = 0; level < wish.Level; level++) GConfigData.Instance.DGoddessWish.DoUpgrade(wish.ID);
        }
    }

    public override void DataClear()
    {
        _dic_goddess_wish_item.Clear();
        _dic_goddess_wish_attribute.Clear();
        GWData = new();
    }

    public bool IsHasWish(int id) => _dic_goddess_wish_item.ContainsKey(id);
    public int WishLevel(int id) => _dic_goddess_wish_item.TryGetValue(id, out var wish) ? wish.Level : 0;

    public int GWAttributeBonusValue(DataAttributeType type) => _dic_goddess_wish_attribute.GetValueOrDefault(type);

    public void GWAttributeAdd(DataAttributeType type, int value)
    {
        _dic_goddess_wish_attribute[type] = GWAttributeBonusValue(type) + value;
        Post(GEventKey.E_HERO_ATTRIBUTE_UPGRADE);
    }
}
