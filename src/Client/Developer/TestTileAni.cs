using Mosslight.Engine;

namespace Mosslight.Client.Developer;

/// <summary>Logs how far a ground reaches and how many areas are painted on it.</summary>
public sealed class TestTileAni : Component
{
    Rect _area;

    [Bound] Ground _tilemap = null!;

    protected override void Started()
    {
        _area = _tilemap.Bounds;
        Log.Info($"The ground covers {_area} and has {_tilemap.Areas.Count} areas");
    }
}
