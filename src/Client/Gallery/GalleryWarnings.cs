using System.Numerics;
using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>
/// Shows four of the shapes on the ground that warn of a blow, again and again; beside them a shield that breaks and a line that is drawn to a spot.
/// </summary>
public sealed class GalleryWarnings : Component
{
    const float Period = 2.5f, Time = 1.8f;

    [Bound] WarnTipCircle _circle = null!;
    [Bound] WarnTipSector _sector = null!;
    [Bound] WarnTipCirclePan _disc = null!;
    [Bound] WarnTipSqure _strip = null!;
    [Bound] ShieldEffect _shield = null!;
    [Bound] PathLine _line = null!;
    [Bound] SceneObject _aim = null!;

    Vector2 Aim => _aim.WorldPosition;

    protected override void Started() => Every(Begin, 0.2f, Period);

    void Begin()
    {
        _circle.UpdateSize(1.2f);
        _sector.SetSectorAngle(70);
        _sector.UpdateSize(2.4f);
        _sector.SetLocalAngle(Aim);
        _disc.UpdateSize(1.2f);
        _disc.SetLocalPosition(Aim, _disc.Object.WorldPosition);
        _strip.UpdateSizeV(new(1, 0));
        _strip.SetLocalPosition(Aim, _strip.Object.WorldPosition);
        _circle.ShowWarning(Time);
        _sector.ShowWarning(Time);
        _disc.ShowWarning(Time);
        _strip.ShowWarning(Time, 3);
        _line.ShowLine(_line.Object.WorldPosition, Aim, Time);
        _shield.Init(2);
        _shield.Show();
        Later(() => _shield.Subtract(2), Time);
    }
}
