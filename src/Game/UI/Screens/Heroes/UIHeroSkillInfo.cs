using Mosslight.Engine;

/// <summary>Explains the three levels of a skill. Any window opens it by an event.</summary>
public class UIHeroSkillInfo : GameBehaviour
{
    /// <param name="IDS">The skill's ID at each of its levels, lowest first.</param>
    /// <param name="Level">The level reached; 0 for a locked skill.</param>
    /// <param name="Skill">0 for a hero's first skill, 1 for the second.</param>
    public readonly record struct ShowInfo(List<int> IDS, int Level, int Skill);

    [Bound] SceneObject _node = null!;
    [Bound] Text _text_name = null!;
    [Bound] Image _icon = null!;
    [Bound] UIHeroStar _stars = null!;
    [Bound] UIHeroSkillInfoItem[] _item_stars = [];

    protected override void Created()
    {
        Listen<ShowInfo>(GEventKey.E_UI_SKILL_INFO, UpdateData);
        _node.Active = false;
    }

    public void UpdateData(ShowInfo info)
    {
        var config = GConfigData.Instance;
        var skill = config.DSkill.Info(info.IDS[0]);
        _text_name.Content = config.DLanguage.GetString(skill.Name);
        _icon.Sprite = GSpriteAtlas.Instance.Icon(skill.Icon);
        _icon.Grey = info.Level > 0 ? 0 : 1;
        _stars.SetStarLight(info.Level);
        for (int i = 0; i < _item_stars.Length; i++)
        {
            int level = i + 1;
            _item_stars[i].UpdateData(level, config.DLanguage.GetString(config.DSkill.Info(info.IDS[i]).Desc), info.Level >= level,
                config.DLanguage.GetStringFormat("skill_unlock_need_star", config.DHeroStar.NeedStar(info.Skill, level)));
        }
        _node.Appear();
    }

    public void OnClickClose() => _node.Vanish();
    protected override void Hidden() => _node.Active = false;
}
