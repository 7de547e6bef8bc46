using System.Numerics;
using Mosslight.Engine;

/// <summary>A piece of a village's bounds. It tells on which side the team has left it.</summary>
public class MapVillageDoor : Component
{
    /// <summary>A point in the village, from here.</summary>
    [Bound] Vector2 _inside = new(0, -1);

    /// <summary>Of two that stand one behind the other, each tells only of its own side.</summary>
    [Bound] bool _is_new_check, _is_inner_door;

    /// <summary>Told whether the team has come in or gone out.</summary>
    public Action<bool>? ActionDoor { get; set; }

    public void Pass(Vector2 team)
    {
        bool isIn = Object.ToLocal(team).Y < 0 == _inside.Y < 0;
        if (!_is_new_check || isIn == _is_inner_door) ActionDoor?.Invoke(isIn);
    }
}
