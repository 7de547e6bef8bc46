using System.Numerics;
using Mosslight.Engine;

/// <summary>A slot for a gem. Its rim shows the best quality that it takes.</summary>
public class GemSlotItem : Component
{
    [Bound] SceneObject _face = null!;
    [Bound] Image _rim = null!;
    [Bound] Sprite[] _rims = []; // white to orange
    [Bound] SceneObject _img_no_gem = null!;
    [Bound] Image _img_gem = null!;
    [Bound] SceneObject _bg_level = null!;
    [Bound] Text _text_level = null!;
    [Bound] ClipPlayer _effect = null!;

    DataGemSlotItem _gem_slot_config = null!;
    DataGemItem? _gem_config;
    Action<DataGemSlotItem, DataGemItem?>? _action_click;

    public int SlotId => _gem_slot_config.ID;
    public bool IsFull => _gem_config != null;
    public Vector2 Place => Object.Position;

    public void Init(DataGemSlotItem slot, Action<DataGemSlotItem, DataGemItem?> click)
    {
        (_gem_slot_config, _action_click) = (slot, click);
        Object.Position = new(slot.Position[0], slot.Position[1]);
        _face.Scale = new(slot.Scale);
        _rim.Sprite = _rims[(int)slot.AcceptQuality.Max() - 1];
        _bg_level.Position = new(0, -_rim.Object.Rect!.Height * slot.Scale * 0.42f);
    }

    public void SetData(DataGemItem? gem)
    {
        _gem_config = gem;
        _img_no_gem.Active = gem == null;
        _img_gem.Object.Active = _bg_level.Active = gem != null;
        if (gem == null) return;
        _img_gem.Sprite = GConfigData.Instance.DItem.IconSprite(gem.ID);
        _text_level.Content = $"LV.{gem.Lv}";
    }

    public void PlayEffect() => _effect.Play("pop");

    void OnClick() => _action_click?.Invoke(_gem_slot_config, _gem_config);
}
