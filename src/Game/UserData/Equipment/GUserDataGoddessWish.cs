using System.Diagnostics.CodeAnalysis;

/// <summary>The wishes that the goddess has granted the player, each with its level, and what they bring all together.</summary>
public partial class GUserDataGoddessWish(GUserData root) : GUserDataBase(root)
{
    readonly Dictionary<int, UserData.GoddessWishItem> _dic_goddess_wish_item = [];
    readonly AttributeSums _dic_goddess_wish_attribute = new();

    public GoddessWishData GWData { get; private set; } = new();

    // The teams are not loaded yet. Their power is worked out when every part is.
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
    public int WishLevel(int id) => GWItemInfo(id, out var wish) ? wish.Level : 0;

    public bool GWItemInfo(int id, [MaybeNullWhen(false)] out UserData.GoddessWishItem wish) =>
        _dic_goddess_wish_item.TryGetValue(id, out wish);

    public int GWAttributeBonusValue(DataAttributeType type) => _dic_goddess_wish_attribute[type];

    public void GWAttributeAdd(DataAttributeType type, int value)
    {
        _dic_goddess_wish_attribute.Add(type, value);
        Post(GEventKey.E_HERO_ATTRIBUTE_UPGRADE);
    }

    /// <summary>
    /// Makes a wish that the player has not made yet, or raises it by one level. The price is taken after <paramref name="ac"/> has run.
    /// </summary>
    public void GWItemUpgrade(int id, System.Action? ac)
    {
        Spend<Response.GoddessBlessUpgrade>((ok, error) => ServerUser.Instance.UpgradeGoddessWish(id, ok, error), reply =>
        {
            if (GWItemInfo(id, out var wish)) wish.Level++;
            else
            {
                _dic_goddess_wish_item[id] = new() { ID = id, Level = 1 };
                Root.DUnlock.DoUnlockEvent(DataUnlockInfoType.ActivateTalent);
            }
            int chests = GWData.TreasureNumber;
            GConfigData.Instance.DGoddessWish.DoUpgrade(id);
            if (GWData.TreasureNumber > chests) Root.DTreasure.UpdateData(null);
            Root.DHero.TeamPowerUpdate();
            ac?.Invoke();
            foreach (var item in reply.list ?? [])
                Root.DItem.SetItemValueDelta(item.ID, item.Value, is_max_limit: false, is_event: true);
        }, isOverlayFirst: true, isStep: true);
    }
}
