using System.Numerics;

/// <summary>Decides when and where an idle monster walks: now and then a few steps round its home.</summary>
public sealed class MonsterStroll(Random random)
{
    const float Nearest = 0.2f;

    float _range_move, _move_time_min, _move_time_max, _move_time;

    public Vector2 Home { get; set; }

    public void InitMove(float radius, float minSeconds, float maxSeconds)
    {
        (_range_move, _move_time_min, _move_time_max) = (radius, minSeconds, maxSeconds);
        _move_time = Between(minSeconds, maxSeconds);
    }

    /// <summary>Whether it is time for the next steps, and where they lead.</summary>
    public bool Wait(float seconds, out Vector2 target)
    {
        target = Home;
        if ((_move_time -= seconds) >= 0) return false;
        _move_time = Between(_move_time_min, _move_time_max);
        target += Between(Nearest * _range_move, _range_move) * Aim.InCircle(random);
        return true;
    }

    float Between(float min, float max) => min + random.NextSingle() * (max - min);
}
