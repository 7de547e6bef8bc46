using System.Reflection;
using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>All features, and which of them answers which action.</summary>
sealed class FeatureSet
{
    delegate object? Handler(Call call, object request);

    const BindingFlags methods = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    readonly List<Feature> features = [];
    readonly Dictionary<Action, Handler> handlers = [];

    public FeatureSet()
    {
        var types = typeof(FeatureSet).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Feature)) && !type.IsAbstract);
        foreach (var type in types.OrderBy(type => type.Name, StringComparer.Ordinal))
        {
            var feature = (Feature)Activator.CreateInstance(type)!;
            features.Add(feature);
            foreach (var method in type.GetMethods(methods))
                if (method.GetCustomAttribute<AnswersAttribute>() is { } answers)
                    handlers.Add(answers.Action, HandlerOf(feature, method, answers.Action));
        }
    }

    /// <summary>
    /// The reply to a request. An action that no feature answers yet gets a reply in which all went well and nothing is listed,
    /// because a client whose queued request stays unanswered saves nothing more.
    /// </summary>
    public object Answer(Call call, Action action, ReadOnlyMemory<byte> body)
    {
        var replyType = (int)action < (int)Action.PushFlag ? MessageTypes.ReplyOf(action) : null;
        if (replyType == null) throw new GameRefusal("network_error", StatusCode.StatusNotFound);

        object? reply = handlers.TryGetValue(action, out var handler) ? handler(call, Read(action, body)) : null;
        foreach (var feature in features) feature.AfterAnswer(call);
        return Blanks.Fill(reply ?? Blanks.Success(replyType));
    }

    public void CheckOrder(Call call, int orderId) => features.ForEach(feature => feature.CheckOrder(call, orderId));

    public bool Deliver(Call call, int orderId, int activityId) =>
        features.Exists(feature => feature.Deliver(call, orderId, activityId));

    public Response.GameDataGet GameData(Call call)
    {
        var data = new Response.GameDataGet();
        foreach (var feature in features) feature.Fill(data, call);
        return data;
    }

    /// <summary>
    /// Reads what a client has sent. It may hold no language marker such as <c>{LANG:key}</c>: with these the server speaks every player's
    /// language, and in the mouth of a player they would put the game's own words.
    /// </summary>
    static object Read(Action action, ReadOnlyMemory<byte> body)
    {
        if (body.Span.IndexOf("{LANG:"u8) >= 0) throw new GameRefusal("invalid_input");
        object? request = MsgHelper.Deserialize(body, MessageTypes.RequestOf(action));
        return Blanks.Fill(request ?? throw new GameRefusal("data_error", GameRefusal.BadRequest));
    }

    static Handler HandlerOf(Feature feature, MethodInfo method, Action action)
    {
        var type = feature.GetType();
        var parameters = Array.ConvertAll(method.GetParameters(), parameter => parameter.ParameterType);
        if (!parameters.SequenceEqual([typeof(Call)]) && !parameters.SequenceEqual([typeof(Call), MessageTypes.RequestOf(action)]))
            throw new InvalidOperationException($"{type.Name}.{method.Name} cannot answer {action}: wrong parameters.");
        if (method.ReturnType != typeof(void) && method.ReturnType != MessageTypes.ReplyOf(action))
            throw new InvalidOperationException($"{type.Name}.{method.Name} cannot answer {action}: wrong reply.");
        return (call, request) =>
            method.Invoke(feature, BindingFlags.DoNotWrapExceptions, null, parameters.Length == 1 ? [call] : [call, request], null);
    }
}
