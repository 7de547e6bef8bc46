using System.Numerics;
using Mosslight.Engine;

/// <summary>The gems of the goddess: slots to fill, and what all gems together give to every hero.</summary>
public class UIGoddessWishGem : Component
{
    static readonly DataAttributeType[] _arr_show_attr =
    [
        DataAttributeType.Life, DataAttributeType.LifePecent, DataAttributeType.Attack, DataAttributeType.AttackPecent,
        DataAttributeType.ReduceDamage, DataAttributeType.ReduceDamagePecent,
    ];

    [Bound] CellPool<GemSlotItem> _node_gem_slot_template = null!;
    [Bound] CellPool<UILink> _links = null!;
    [Bound] Text _text_gem_total_level = null!;
    [Bound] CellPool<UIAttrLine> _node_gem_attr_template = null!;
    [Bound] UIGoddessWishGemInlayView _node_gem_inlay_view = null!;
    [Bound] UIGoddessWishGemInfoView _node_gem_info_view = null!;
    [Bound] UIGoddessWishGemUpgradeView _node_gem_upgrade_view = null!;

    Dictionary<int, int>? _dict_slot_gem;

    static GConfigData Config => GConfigData.Instance;

    /// <summary>Shows the gems; the slots are fetched the first time.</summary>
    public void Open()
    {
        Object.Active = true;
        if (_dict_slot_gem != null) RefreshGemView();
        else
            GUserData.Instance.DGem.GemEnter(slots =>
            {
                _dict_slot_gem = slots;
                _node_gem_slot_template.Show(Config.DGemSlot.InfoList, (item, slot) => item.Init(slot, OnItemClick));
                RefreshGemView();
            });
    }

    public void Close()
    {
        _node_gem_inlay_view.Object.Active = _node_gem_info_view.Object.Active = _node_gem_upgrade_view.Object.Active = false;
        Object.Active = false;
    }

    void RefreshGemView()
    {
        int total = 0;
        foreach (var slot in _node_gem_slot_template.Cells)
        {
            Config.DGem.TryGetInfo(_dict_slot_gem!.GetValueOrDefault(slot.SlotId, -1), out var gem);
            total += gem?.Lv ?? 0;
            slot.SetData(gem);
        }
        _text_gem_total_level.Content = Config.DLanguage.GetStringFormat("gem_total_level", total);
        _node_gem_attr_template.Show(
            _arr_show_attr, static (line, type) => line.SetData(type, GUserData.Instance.DGem.GemAttributeBonusValue(type)));
        ShowLinks();
    }

    /// <summary>
    /// Draws a line from each slot to the nearest earlier one, or to several at the same distance. It shines when both slots hold gems.
    /// </summary>
    void ShowLinks()
    {
        const float same = 1;
        var slots = _node_gem_slot_template.Cells;
        _links.Show(0);
        for (int i = 1; i < slots.Length; i++)
        {
            var slot = slots[i];
            float nearest = float.MaxValue;
            foreach (var other in slots[..i]) nearest = MathF.Min(nearest, Vector2.Distance(slot.Place, other.Place));
            foreach (var other in slots[..i])
            {
                if (Vector2.Distance(slot.Place, other.Place) > nearest + same) continue;
                var link = _links.Add();
                link.Connect(slot.Place, other.Place);
                link.SetLight(slot.IsFull && other.IsFull);
            }
        }
    }

    /// <summary>Shows the gem that was just set into a slot or upgraded there.</summary>
    void RefreshGemView(int slot_id, int gem_id)
    {
        _dict_slot_gem![slot_id] = gem_id;
        ZRAudio.Instance.PlayEffect(GAudioKey.E_HERO_LEVEL_UP);
        foreach (var slot in _node_gem_slot_template.Cells)
            if (slot.SlotId == slot_id) slot.PlayEffect();
        RefreshGemView();
    }

    void OnItemClick(DataGemSlotItem slot, DataGemItem? gem)
    {
        if (gem == null) ChooseGem(slot, false);
        else _node_gem_info_view.Open(gem, () => ChooseGem(slot, true), () => _node_gem_upgrade_view.Open(new(slot, gem, RefreshGemView)));
    }

    void ChooseGem(DataGemSlotItem slot, bool isChange) => _node_gem_inlay_view.Open(new(isChange, slot, RefreshGemView));
}
