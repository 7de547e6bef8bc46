namespace Mosslight.LocalServer.Players;

/// <summary>
/// Ends an action with an error reply and undoes what it changed. The message is a key of the language table. Codes with a
/// meaning of their own for the client (see <see cref="StatusCode"/>) would hide the refusal from the screen that asked.
/// </summary>
public sealed class GameRefusal(string message, int code = GameRefusal.Ordinary) : Exception(message)
{
    public const int Ordinary = 1000;
    public const int BadRequest = 400;

    public int Code => code;

    public static GameRefusal NotEnough() => new("not_enough_props");
}
