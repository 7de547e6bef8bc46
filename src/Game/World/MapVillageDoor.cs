using System.Numerics;
using Mosslight.Engine;

/// <summary>A piece of a village's bounds. When the team passes it, it tells whether the team has come in or gone out.</summary>
public class MapVillageDoor : Component
{
    /// <summary>A point on the side where the village lies, seen from this piece.</summary>
    [Bound] Vector2 _inside = new(0, -1);

    /// <summary>
    /// Whether this is one of two pieces that stand one behind the other, and whether it is the inner one. The inner one tells only of a
    /// team that comes in, the outer one only of a team that goes out.
    /// </summary>
    [Bound] bool _is_new_check, _is_inner_door;

    /// <summary>Called when the team passes, with true if it has come into the village and false if it has gone out.</summary>
    public Action<bool>? ActionDoor { get; set; }

    public void Pass(Vector2 team)
    {
        bool isIn = Object.ToLocal(team).Y < 0 == _inside.Y < 0;
        if (!_is_new_check || isIn == _is_inner_door) ActionDoor?.Invoke(isIn);
    }
}
