using Mosslight.Engine;

/// <summary>A talent, and whether the hero has it. One that he has just gained lights up.</summary>
public class UIHeroEffectItem : Component
{
    [Bound] Text _text_lv = null!;
    [Bound] Text _text_memo = null!;
    [Bound] Image _image_bg = null!;
    [Bound] Image _image_lv = null!;
    [Bound] Sprite _bg_lock = null!, _bg_unlock = null!, _lv_lock = null!, _lv_unlock = null!;
    [Bound] Colour _color_lock, _color_unlock;
    [Bound] SceneObject _node_lock = null!;
    [Bound] SceneObject _node_get = null!;
    [Bound] ClipPlayer _light = null!;

    int _hero;

    public void UpdateData(int hero, int level, string memo, bool isUnlocked)
    {
        bool isNew = isUnlocked && _hero == hero && _node_lock.Active;
        _hero = hero;
        _text_lv.Content = GConfigData.Instance.DLanguage.GetStringFormat("main_ui_level_text", level);
        _text_memo.Content = memo;
        _text_memo.Colour = isUnlocked ? _color_unlock : _color_lock;
        _image_bg.Sprite = isUnlocked ? _bg_unlock : _bg_lock;
        _image_lv.Sprite = isUnlocked ? _lv_unlock : _lv_lock;
        (_node_lock.Active, _node_get.Active) = (!isUnlocked, isUnlocked);
        if (isNew) _light.Play("shine");
    }
}
