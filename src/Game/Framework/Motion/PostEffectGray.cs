using Mosslight.Engine;

/// <summary>Takes the colours away from all that its object's camera sees, as long as it is on.</summary>
public sealed class PostEffectGray : Component
{
    /// <summary>The share of colour that is taken away, from 0 to 1. 1 leaves no colour at all.</summary>
    [Bound] public float Strength { get; set; } = 1;

    protected override void Shown() => Apply(Strength);
    protected override void Hidden() => Apply(0);

    void Apply(float grey)
    {
        if (Get<Camera>() is { } camera) camera.Grey = grey;
    }
}
