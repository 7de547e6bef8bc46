using Mosslight.Engine;

/// <summary>A skill of a monster: its picture and name.</summary>
public class UIMonsterSkillButton : Component
{
    [Bound] Image _icon = null!;
    [Bound] Text _text_name = null!;

    public void Init(int skill)
    {
        var row = GConfigData.Instance.DSkill.Info(skill);
        _text_name.Content = GConfigData.Instance.DLanguage.GetString(row.Name);
        _icon.Sprite = GSpriteAtlas.Instance.Icon(row.Icon);
    }

    public void EnableGray(bool isGrey) => _icon.Grey = isGrey ? 1 : 0;
}
