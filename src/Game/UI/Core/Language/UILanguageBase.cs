using Mosslight.Engine;

/// <summary>A text or picture on the screen that belongs to a language key and follows the player's language.</summary>
public abstract class UILanguageBase : Component
{
    public virtual void Refresh() { }

    protected void GeneratToManager()
    {
        if (UIManager.IsInitialized) UIManager.Instance.GeneratLanguageNode(this);
    }

    protected override void Destroyed()
    {
        if (UIManager.IsInitialized) UIManager.Instance.RemoveAdjustImg(this);
    }
}
