using Mosslight.Engine;

/// <summary>One of the conditions for the angler's next title, and how far it is met.</summary>
public class UITitleItem : Component
{
    [Bound] Text _text_name = null!, _num = null!;
    [Bound] SceneObject _node_img = null!;
    [Bound] Image _bg = null!;
    [Bound] Sprite _sprite_open = null!, _sprite_done = null!;

    public void Init(Response.FishingTitleCondition condition)
    {
        bool isDone = condition.completeNum >= condition.need;
        _text_name.Content = FishTexts.Say(condition.LanguageFishTitleTask, condition.need);
        _num.Content = $"{condition.completeNum}/{condition.need}";
        _num.Object.Active = !isDone;
        _node_img.Active = isDone;
        _bg.Sprite = isDone ? _sprite_done : _sprite_open;
    }
}
