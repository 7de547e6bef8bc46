/// <summary>A straight shot that may fly on after a hit, by chance.</summary>
public sealed class BulletDirection2 : BulletDirection
{
    float _random;

    /// <param name="data">The chance to fly on after a hit, 0 to 1.</param>
    protected override void InitExtraData(object? data) => _random = data is float chance ? chance : 0;

    protected override void Touched(GameActor actor)
    {
        if (DoDamage(actor) && Runtime.Clock.Random.NextSingle() >= _random) End();
    }
}
