using System.Runtime.CompilerServices;

public enum Channel { Queued, Direct }

/// <summary>Stands for the caller of a request, and accepts every kind of answer.</summary>
public sealed class Caller
{
    public int Successes { get; private set; }
    public List<ResponseError> Errors { get; } = [];

    public void Ok() => Successes++;
    public void Ok<T>(T _) => Successes++;
    public void Ok<T1, T2>(T1 _, T2 __) => Successes++;
    public void Bad(ResponseError error) => Errors.Add(error);
    public void Bad() => Errors.Add(new());
}

/// <summary>A call of a request method, and the request that it must send.</summary>
public sealed record RequestCase(string Method, Action<Caller> Call, Channel Channel, Action Action, object Body)
{
    public Caller Caller { get; } = new();

    public static RequestCase Queued(
        Action action, object body, Action<Caller> call, [CallerArgumentExpression(nameof(call))] string text = "") =>
        new(NameOf(text), call, Channel.Queued, action, body);

    public static RequestCase Direct(
        Action action, object body, Action<Caller> call, [CallerArgumentExpression(nameof(call))] string text = "") =>
        new(NameOf(text), call, Channel.Direct, action, body);

    /// <summary>The name of the method in the text of a call: "ServerHero.Upgrade" for "c => ServerHero.Instance.Upgrade(3, c.Ok, c.Bad)".</summary>
    static string NameOf(string call) =>
        call[(call.IndexOf("=> ", StringComparison.Ordinal) + 3)..call.IndexOf('(')].Replace("Instance.", "");
}
