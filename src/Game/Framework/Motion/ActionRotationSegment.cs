using Mosslight.Engine;

/// <summary>Turns its object to several angles one after the other, at an even speed: for shaking, nodding or waving.</summary>
public sealed class ActionRotationSegment : Component
{
    string rotations = "";
    float[] angles = [];
    int _target;
    bool _is_loop;

    /// <summary>The angles in degrees, at least two, with blanks between them.</summary>
    [Bound]
    public string _rotations
    {
        get => rotations;
        set
        {
            rotations = value;
            angles = TemplateValues.Numbers(value, value.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length);
        }
    }

    /// <summary>How fast the object turns, in degrees a second.</summary>
    [Bound] public float _speed = 90;

    /// <summary>Whether the object turns at the moment. There are hundreds of these on a map: those that stand still don't step.</summary>
    public bool IsPlay { get; private set => Enabled = field = value; }

    protected override void Created() => Enabled = IsPlay;

    public void Play(bool loop)
    {
        if (angles.Length < 2) return;
        (IsPlay, _is_loop, _target) = (true, loop, 1);
        Object.Rotation = angles[0];
    }

    /// <summary>Stops turning. The object stays as it is.</summary>
    public void Stop() => IsPlay = false;

    protected override void Step()
    {
        float step = _speed * Runtime.Clock.Delta, way = angles[_target] - Object.Rotation;
        if (MathF.Abs(way) > step)
        {
            Object.Rotation += MathF.CopySign(step, way);
            return;
        }
        Object.Rotation = angles[_target];
        if (++_target < angles.Length) return;
        _target = 0;
        IsPlay = _is_loop;
    }
}
