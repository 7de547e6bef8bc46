using Mosslight.Engine;

/// <summary>Shows a painted hero as large as his row in the table says.</summary>
public class ScaleVP : Component
{
    [Bound] int _hero_id;

    protected override void Started() => Object.Scale = new(GConfigData.Instance.DHero.Info(_hero_id).DrawingScale);
}
