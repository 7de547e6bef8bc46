using System.Runtime.CompilerServices;

public enum Channel { Queued, Direct }

/// <summary>Takes whatever a request tells its caller.</summary>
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

/// <summary>A call of a request method and what must go out for it.</summary>
public sealed record RequestCase(string Method, Action<Caller> Call, Channel Channel, Action Action, object Body)
{
    public Caller Caller { get; } = new();

    public static RequestCase Queued(
        Action action, object body, Action<Caller> call, [CallerArgumentExpression(nameof(call))] string text = "") =>
        new(NameOf(text), call, Channel.Queued, action, body);

    public static RequestCase Direct(
        Action action, object body, Action<Caller> call, [CallerArgumentExpression(nameof(call))] string text = "") =>
        new(NameOf(text), call, Channel.Direct, action, body);

    /// <summary>"ServerHero.Upgrade" for "c => ServerHero.Instance.Upgrade(3, c.Ok, c.Bad)".</summary>
    static string NameOf(string call) =>
        call[(call.IndexOf("=> ", StringComparison.Ordinal) + 3)..call.IndexOf('(')].Replace("Instance.", "");
}
