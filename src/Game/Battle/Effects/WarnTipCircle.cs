using System.Numerics;
using Mosslight.Engine;

/// <summary>A circle round the place of the attack. It is drawn wider than the attack reaches, since bodies have a breadth too.</summary>
public class WarnTipCircle : WarnTip
{
    protected const float Margin = 1.3f;

    [Bound] SceneObject _tran_progress = null!;

    /// <summary>The radius of the circle in its template, in units.</summary>
    [Bound] protected float _circle_radiu = 2;

    public void SetLocalPosition(Vector2 position) => Object.Position = position;
    public override void UpdateSize(float size) => Object.Scale = new(Margin * size / _circle_radiu);
    protected override void ShowProgress(float share) => _tran_progress.Scale = new(share);
}

/// <summary>A sector of a circle, for blows that sweep.</summary>
public class WarnTipSector : WarnTipCircle
{
    [Bound] Vector2 _origin_scale = Vector2.One;
    [Bound] SpriteRenderer _renderer_bg = null!;
    [Bound] SpriteRenderer _renderer_progress = null!;
    [Bound] SceneObject _tran_node = null!;
    [Bound] float _sector_angle = 360;

    public override void UpdateSize(float size) => Object.Scale = _origin_scale * (Margin * size / _circle_radiu);

    /// <summary>Sets how wide the sector opens, in degrees.</summary>
    public void SetSectorAngle(float angle) => _renderer_bg.Sector = _renderer_progress.Sector = _sector_angle = angle;

    /// <summary>Sets where the sector's first edge lies, in degrees from the right counter-clockwise. From there it opens clockwise.</summary>
    public void SetLocalAngle(float angle) => _tran_node.Rotation = angle;

    /// <summary>Turns the middle of the sector towards a point of the world.</summary>
    public void SetLocalAngle(Vector2 target) =>
        SetLocalAngle(Aim.SignedAngle(Vector2.UnitX, target - Object.WorldPosition) + _sector_angle / 2);
}

/// <summary>
/// A round warning whose picture is turned from the attacker towards the target. It is drawn exactly as wide as the attack reaches.
/// </summary>
public class WarnTipCirclePan : WarnTip
{
    [Bound] SceneObject _tran_progress = null!;
    [Bound] float _circle_radiu = 2;

    public void SetLocalPosition(Vector2 end, Vector2 start)
    {
        Object.WorldPosition = start;
        Object.Child(0).Rotation = Aim.FromUp(Aim.Direction(start, end));
    }

    public override void UpdateSize(float size) => Object.Child(0).Scale = new(size / _circle_radiu);
    protected override void ShowProgress(float share) => _tran_progress.Scale = new(share);
}
