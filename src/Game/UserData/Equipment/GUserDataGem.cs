/// <summary>The gems in the goddess's statue. The server keeps the slots; this class keeps what the gems add to every hero.</summary>
public class GUserDataGem(GUserData root) : GUserDataBase(root)
{
    readonly AttributeSums _dict_attr_addition = new();

    /// <summary>Fetches the gems at the log-in, so that they strengthen the heroes before the player opens the window of the gems.</summary>
    public override void DataLoadLate()
    {
        if (Root.DUnlock.IsUnlock(DataUnlockInfoID.GoddessWishGem))
            Tell<Dictionary<int, int>>(ServerGem.Instance.GemEnter, slots =>
            {
                UpdateAttrAddition(slots.Values);
                Root.DHero.TeamPowerCalculate();
            });
    }

    public override void DataClear() => _dict_attr_addition.Clear();

    public int GemAttributeBonusValue(DataAttributeType type) => _dict_attr_addition[type];

    /// <summary>Adds up anew what the gems in the statue's slots give to the heroes. An empty slot holds gem 0.</summary>
    public void UpdateAttrAddition(IEnumerable<int> gems)
    {
        _dict_attr_addition.Clear();
        Add(_dict_attr_addition, gems);
        Post(GEventKey.E_HERO_ATTRIBUTE_UPGRADE);
    }

    public static void Add(AttributeSums sums, IEnumerable<int> gems)
    {
        foreach (int id in gems)
            if (GConfigData.Instance.DGem.TryGetInfo(id, out var gem))
                foreach (var attribute in gem.Attr) sums.Add(attribute.attr, attribute.val);
    }

    /// <summary>Fetches which gem is in each slot of the goddess's statue.</summary>
    public void GemEnter(Action<Dictionary<int, int>>? success) => Ask<Dictionary<int, int>>(ServerGem.Instance.GemEnter, slots =>
    {
        TakeSlots(slots);
        success?.Invoke(slots);
    }, isOverlayFirst: true);

    /// <summary>Sets a gem into a slot. The caller takes it out of the bag, and puts back in the gem that was there before.</summary>
    public void GemMosaic(int gem_id, int slot_id, Action<Dictionary<int, int>, List<UserData.Item>>? success) =>
        Change((ok, error) => ServerGem.Instance.GemMosaic(gem_id, slot_id, ok, error), success);

    /// <summary>Raises the gem in a slot of the goddess's statue to the next better one. The caller takes the price out of the bag.</summary>
    public void GemUpgrade(int slot_id, Action<List<UserData.Item>>? success) =>
        Change((ok, error) => ServerGem.Instance.GemUpgrade(slot_id, ok, error), (_, price) => success?.Invoke(price));

    void Change(
        Action<Action<Dictionary<int, int>, List<UserData.Item>>, Action<ResponseError>> send,
        Action<Dictionary<int, int>, List<UserData.Item>>? success)
    {
        Spend<(Dictionary<int, int> Slots, List<UserData.Item> Items)>(
            (ok, error) => send((slots, items) => ok((slots, items)), error), reply =>
            {
                TakeSlots(reply.Slots);
                success?.Invoke(reply.Slots, reply.Items);
            }, isOverlayFirst: true, isStep: true);
    }

    void TakeSlots(Dictionary<int, int> slots)
    {
        UpdateAttrAddition(slots.Values);
        Root.DHero.TeamPowerUpdate();
    }
}
