using Mosslight.Engine;

/// <summary>What a level of a skill does, and how many stars the hero needs for it.</summary>
public class UIHeroSkillInfoItem : Component
{
    [Bound] Text _text_dsc = null!;
    [Bound] Text _text_unlock_limit_text = null!;
    [Bound] UIHeroStar _stars = null!;
    [Bound] Image _back = null!;
    [Bound] Sprite _light = null!, _dark = null!;
    [Bound] SceneObject _node_get = null!;
    [Bound] SceneObject _node_lock = null!;

    public void UpdateData(int level, string description, bool isReached, string condition)
    {
        _text_dsc.Content = description;
        _text_unlock_limit_text.Content = condition;
        _text_unlock_limit_text.Object.Active = !isReached;
        _stars.SetStarLight(level);
        _back.Sprite = isReached ? _light : _dark;
        (_node_get.Active, _node_lock.Active) = (isReached, !isReached);
    }
}
