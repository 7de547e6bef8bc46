using Mosslight.Engine;

namespace Mosslight.Client.Developer;

/// <summary>Shows a picture in colour while anything of some layers touches a box, and in grey otherwise.</summary>
public sealed class TestCollider : Component
{
    readonly Collider[] found = new Collider[8];

    [Bound] BoxCollider _box = null!;

    /// <summary>The object layers that count, one bit each.</summary>
    [Bound] int _layer = -1;
    [Bound] SpriteRenderer _look = null!;

    protected override void Step() => _look.Grey = Runtime.Physics.Overlap(_box, found, (uint)_layer) > 0 ? 0 : 1;
}
