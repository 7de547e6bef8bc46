public class ServerBuff : ServerFeature<ServerBuff>
{
    public void UsePotion(int potionId, System.Action? success, Action<ResponseError>? error) =>
        Queued<Response.BuffUsePotion>(
            Action.BuffUsePotion, new Request.BuffUsePotion { id = potionId }, _ => success?.Invoke(), error);

    /// <summary>Adds time for automatic fighting. The callback gets the moment at which that time ends, in seconds since 1970, UTC.</summary>
    public void AutoFight(Action<int>? success, Action<ResponseError>? error) =>
        Queued<Response.BuffAutoFight>(
            Action.BuffAutoFight, reply => success?.Invoke(unchecked((int)reply.AutoFightDeadline)), error);
}
