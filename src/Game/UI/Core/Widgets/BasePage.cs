using Mosslight.Engine;

/// <summary>One page of a window with tabs.</summary>
public abstract class BasePage : GameBehaviour
{
    public virtual void Show() => Object.Active = true;

    /// <param name="param">What the page is to show first; each page says what it understands.</param>
    public virtual void Show(object param) => Show();
    public virtual void Hide() => Object.Active = false;

    /// <summary>Sets the object into which the page puts what pops up over it.</summary>
    public virtual void SetPopParent(SceneObject popParent) { }
}
