using Mosslight.Engine;

/// <summary>A kind of scroll: how many are left, and how soon the next one can be read.</summary>
public class UIMagicScrollItem : Component
{
    [Bound] Image _icon = null!, _cd = null!;
    [Bound] Text _text_num = null!, _text_cd = null!;
    [Bound] Button _button = null!;

    Action<int> use = null!;
    int _item_id, _num;
    float _timer;

    static float Pause => GConfigData.Instance.DParameter.Data.MagicScrollCd;

    public void SetData(int item, Action<int> useItem)
    {
        (_item_id, use, _num) = (item, useItem, GUserData.Instance.DItem.ItemValue(item));
        _icon.Sprite = GConfigData.Instance.DItem.IconSprite(item);
        ShowPause(false);
        RefreshNumView();
    }

    void RefreshNumView()
    {
        _text_num.Content = $"{_num}";
        _icon.Grey = Get<Image>()!.Grey = _num > 0 ? 0 : 1;
        _button.Usable = _num > 0 && _timer <= 0;
    }

    void OnClick()
    {
        if (_timer > 0 || _num < 1 || !GUserData.Instance.DItem.ConsumeItem(_item_id, 1)) return;
        _num--;
        _timer = Pause;
        ShowPause(true);
        RefreshNumView();
        use(_item_id);
    }

    protected override void Step()
    {
        if (_timer <= 0 || ActorManager.Instance.IsHeld) return;
        _timer -= Runtime.Clock.Delta;
        _cd.Share = _timer / Pause;
        _text_cd.Content = ZRString.Format("{0}", (int)MathF.Ceiling(MathF.Max(0, _timer)));
        if (_timer > 0) return;
        ShowPause(false);
        RefreshNumView();
    }

    void ShowPause(bool isPaused) => _cd.Object.Active = _text_cd.Object.Active = isPaused;
}
