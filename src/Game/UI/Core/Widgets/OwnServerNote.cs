using Mosslight.Engine;

/// <summary>Shows a text only where the game plays on its own server. Elsewhere it would not be true that everything stays on this computer.</summary>
public sealed class OwnServerNote : Component
{
    protected override void Created() => Object.Active = Runtime.FindService<IOwnServer>() != null;
}
