namespace Mosslight.Engine;

/// <summary>Something that is drawn in the world, from <see cref="WorldRenderer.Add"/> until <see cref="WorldRenderer.Remove"/>.</summary>
public interface IRenderer
{
    SceneObject Object { get; }

    /// <summary>What lies on a higher layer covers everything below, whatever its order.</summary>
    int SortingLayer { get; }

    /// <summary>The order inside the layer; at the same order, what stands lower in the world is in front.</summary>
    int SortingOrder { get; }

    /// <summary>The world's y at which the thing stands on the ground. Of two things, the one that stands lower is in front.</summary>
    float GroundY { get; }

    /// <summary>Whether any part of the thing may lie inside this part of the world. When in doubt, true.</summary>
    bool Touches(Rect seen);

    /// <summary>Draws the thing. The list's <see cref="DrawList.View"/> is already set for the world.</summary>
    void Draw(DrawList list);
}

/// <summary>A component that draws something in the world.</summary>
public abstract class WorldGraphic : Component, IRenderer, ITinted
{
    [Bound] public int SortingLayer { get; set; }
    [Bound] public int SortingOrder { get; set; }

    /// <summary>Where the drawing stands on the ground, in world units above the object's origin. What stands lower is in front.</summary>
    [Bound] public float GroundOffset { get; set; }

    [Bound] public Colour Colour { get; set; } = Colour.White;

    /// <summary>0 keeps the colours, 1 takes them all away.</summary>
    [Bound] public float Grey { get; set; }

    /// <summary>A colour laid over the picture; its alpha is the strength.</summary>
    [Bound] public Colour Fill { get; set; }

    [Bound] public Blend Blend { get; set; }

    public Look Look => new(Fill, Grey, Blend);
    public virtual float GroundY => Object.WorldPosition.Y + GroundOffset;

    public virtual bool Touches(Rect seen) => true;
    public abstract void Draw(DrawList list);

    protected override void Shown() => WorldRenderer.Of(Runtime).Add(this);
    protected override void Hidden() => WorldRenderer.Of(Runtime).Remove(this);
}

/// <summary>
/// Sorts everything below its object as one thing: nothing from outside can come between an actor's body and its hat.
/// </summary>
public sealed class SortingGroup : Component
{
    [Bound] public int SortingLayer { get; set; }
    [Bound] public int SortingOrder { get; set; }

    /// <summary>Where the group stands on the ground, in world units above the object's origin. What stands lower is in front.</summary>
    [Bound] public float GroundOffset { get; set; }
}
