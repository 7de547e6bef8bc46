using Mosslight.Engine;

/// <summary>Shows the painting of a hero in the size that the hero's table row gives for it.</summary>
public class ScaleVP : Component
{
    [Bound] int _hero_id;

    protected override void Started() => Object.Scale = new(GConfigData.Instance.DHero.Info(_hero_id).DrawingScale);
}
