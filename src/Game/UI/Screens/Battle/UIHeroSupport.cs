using Mosslight.Engine;

/// <summary>Announces a hero who comes to help, and disappears by itself after a moment.</summary>
public class UIHeroSupport : Component
{
    const string Once = "animation";

    [Bound] SceneObject _node = null!;
    [Bound] ClipPlayer _animation = null!;
    [Bound] SceneObject _portrait_parent = null!;
    [Bound] Text _text_name = null!;
    [Bound] float _close_delay_time = 2.4f;

    SceneObject? portrait;

    /// <summary>Called once, when the announcement has gone.</summary>
    public System.Action? _action;

    public void Show(int hero)
    {
        CancelLater(Hide);
        portrait?.DestroyNow();
        portrait = null;
        _node.Active = true;
        var heroes = GConfigData.Instance.DHero;
        heroes.VerticaIPantingModel(hero, template =>
        {
            if (template == null || !this.Alive()) return;
            portrait = template.Copy(_portrait_parent);
            DialogSide.StandPainting(portrait);
        });
        _text_name.Content = GConfigData.Instance.DLanguage.GetString(heroes.Info(hero).Name);
        _animation.Play(Once);
        Later(Hide, _close_delay_time);
    }

    public void Hide()
    {
        _node.Active = false;
        PlayAction();
    }

    public void PlayAction()
    {
        var action = _action;
        _action = null;
        action?.Invoke();
    }
}
