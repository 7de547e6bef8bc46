namespace Mosslight.Engine;

/// <summary>
/// A component that decides where the object's children lie, or how large the object is by what it holds. It runs when
/// a place that depends on it is read, at the latest when it is drawn.
/// </summary>
public abstract class LayoutPart : Component
{
    bool stale = true, arranging;

    /// <summary>Places the object's children, or fits the object's own size to what it holds.</summary>
    protected abstract void Arrange();

    /// <summary>Asks for a new arrangement, because something that it depends on has changed.</summary>
    public void Invalidate()
    {
        if (stale || arranging) return;
        stale = true;
        Object.PlaceChanged(true);
    }

    protected override void Shown()
    {
        stale = false;
        Invalidate();
    }

    internal void EnsureArranged()
    {
        if (!stale || arranging || !Enabled || IsDestroyed) return;
        arranging = true;
        stale = false;
        try { Arrange(); }
        catch (Exception e) { Log.Error($"{this} could not arrange its children", e); }
        finally { arranging = false; }
    }
}
