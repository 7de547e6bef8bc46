using System.Numerics;
using Mosslight.Engine;

/// <summary>A number that runs to its new value and grows for a moment, so that the eye notices the change.</summary>
public sealed class RollingNumber : Component
{
    const float Duration = 0.4f, Jump = 0.12f;

    Text? _text;
    int _from, _to;
    float _elapsed = Duration;

    /// <summary>Whether the number only tells how much there is of something, so that a short form will do.</summary>
    public bool IsAmount { get; set; }

    /// <summary>Returns the rolling number of a text, which is added if there is none.</summary>
    public static RollingNumber On(Text text) => text.Object.Get<RollingNumber>() ?? text.Object.Add<RollingNumber>();

    /// <summary>
    /// The text that shows the number. It is looked for when needed: a number may be set while it is hidden, before it was ever shown.
    /// </summary>
    Text Label => _text ??= Get<Text>()!;

    /// <summary>Ends the running when the number is hidden: shown again, it would begin with an old value.</summary>
    protected override void Hidden() => Show(_to);

    /// <param name="isRolling">Whether the number runs from the old value to the new one.</param>
    public void Show(int value, bool isRolling)
    {
        if (isRolling) RollTo(value);
        else Show(value);
    }

    public void Show(int value)
    {
        (_from, _to, _elapsed) = (value, value, Duration);
        Write(value);
        Object.Scale = Vector2.One;
    }

    public void RollTo(int value)
    {
        if (value == _to) return;
        if (!IsActive)
        {
            Show(value);
            return;
        }
        (_from, _to, _elapsed) = (Now, value, 0);
    }

    int Now => _from + (int)((_to - (long)_from) * Math.Clamp(_elapsed / Duration, 0, 1));

    protected override void Step()
    {
        if (_elapsed >= Duration) return;
        _elapsed = MathF.Min(Duration, _elapsed + Runtime.Clock.RealDelta);
        Write(Now);
        Object.Scale = new(1 + Jump * MathF.Sin(MathF.PI * _elapsed / Duration));
    }

    void Write(int value) => Label.Content = IsAmount ? value.Short() : value.Grouped();
}
