using Mosslight.Engine;

/// <summary>One of a hero's two skills with its level. A press explains it.</summary>
public class UIHeroSkillButton : GameBehaviour
{
    [Bound] bool _is_skill1;
    [Bound] Image _icon = null!;
    [Bound] Text _text_name = null!;
    [Bound] UIHeroStar _stars = null!;

    List<int> _ids = [];
    int _lv;

    public void UpdateData(int hero)
    {
        var row = GConfigData.Instance.DHero.Info(hero);
        _ids = _is_skill1 ? row.Skill1 : row.Skill2;
        _lv = GUserData.Instance.DHero.HeroSkillLevel(hero, _is_skill1);
        var skill = GConfigData.Instance.DSkill.Info(_ids[0]);
        _text_name.Content = GConfigData.Instance.DLanguage.GetString(skill.Name);
        _icon.Sprite = GSpriteAtlas.Instance.Icon(skill.Icon);
        _stars.SetStarLight(_lv);
        EnableGray(_lv < 1);
    }

    public void EnableGray(bool isGrey) => _icon.Grey = isGrey ? 1 : 0;

    void OnClick() => Post(GEventKey.E_UI_SKILL_INFO, new UIHeroSkillInfo.ShowInfo(_ids, _lv, _is_skill1 ? 0 : 1));
}
