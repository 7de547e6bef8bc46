using Mosslight.Engine;

/// <summary>Shows a text only where the game plays on its own server: on any other one the neighbours may be people, who hear what the player says.</summary>
public sealed class OwnServerNote : Component
{
    protected override void Created() => Object.Active = Runtime.FindService<IOwnServer>() != null;
}
