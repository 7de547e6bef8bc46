using System.Numerics;
using Mosslight.Engine;

/// <summary>A village on the map, where heroes rest and stroll.</summary>
public class MapVillageItem : GameBehaviour
{
    [Bound] SceneObject _center = null!;
    [Bound] float _move_radiu = 4;

    /// <summary>Where the team stands when the player comes back to the game here.</summary>
    [Bound] SceneObject _hero_log_position = null!;

    public Vector2 HeroLogPosition => _hero_log_position.WorldPosition;

    /// <summary>Somewhere to stroll to.</summary>
    public Vector2 RandomPosition() => _center.WorldPosition + _move_radiu * Aim.InCircle(Runtime.Clock.Random);
}
