using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// The server's side of one feature of the game. Every class derived from this one is found at start; there is no list to add
/// it to. Its methods marked with <see cref="AnswersAttribute"/> answer requests. A feature keeps nothing itself: what must
/// last is in the records of <see cref="Player"/>, and <see cref="Ledger"/> books what is gained and paid.
/// </summary>
public abstract class Feature
{
    /// <summary>Adds what the feature keeps to the data that a client loads after log-in.</summary>
    public virtual void Fill(Response.GameDataGet data, Call call) { }

    /// <summary>Runs after every answered request, whoever answered it, before the changes are saved.</summary>
    public virtual void AfterAnswer(Call call) { }

    /// <summary>Refuses a purchase for money of something that is not on sale now. It is not called again when the order is paid.</summary>
    public virtual void CheckOrder(Call call, int orderId) { }

    /// <summary>Hands over what was paid for with money: books it and pushes the receipt. False when the order is one of another feature.</summary>
    public virtual bool Deliver(Call call, int orderId, int activityId) => false;
}

/// <summary>
/// Marks the method that answers an action. It takes the <see cref="Call"/> and, if it needs it, the request, in which no
/// text, list or record is null. It returns the reply, or nothing, which says that all went well; it refuses by throwing a
/// <see cref="GameRefusal"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class AnswersAttribute(Action action) : Attribute
{
    public Action Action => action;
}
