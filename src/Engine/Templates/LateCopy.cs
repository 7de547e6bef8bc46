namespace Mosslight.Engine;

/// <summary>
/// Puts a copy of a template below its object as soon as the pictures it needs are decoded, and lets it fade in. For large
/// backgrounds, so that the rest of the screen is seen at once.
/// </summary>
public sealed class LateCopy : Component
{
    const float FadeTime = 0.3f;

    [Bound] public Template Template { get; set; } = null!;

    protected override void Started() => Run(Bring());

    IEnumerator<Wait> Bring()
    {
        yield return Wait.Frame; // so that the first picture does not wait for it
        if (Runtime.FindService<Assets>()?.ExpectedWork() is { } work) yield return Wait.Until(() => work.Progress >= 1);
        var copy = Template.Copy(Object);
        var group = copy.Get<Group>() ?? copy.Add<Group>();
        for (float time = 0; time < FadeTime; time += Runtime.Clock.RealDelta)
        {
            group.Opacity = time / FadeTime;
            yield return Wait.Frame;
        }
        group.Opacity = 1;
    }
}
