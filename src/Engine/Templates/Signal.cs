using System.Reflection;

namespace Mosslight.Engine;

/// <summary>A handler that a template names: a component's method, and a fixed argument if one is written behind it.</summary>
sealed record SignalBinding(Component Target, MethodInfo Method, object? Argument);

/// <summary>The base of both kinds of signal, with all that templates need of them.</summary>
public abstract class SignalBase
{
    internal List<SignalBinding>? Bindings { get; private set; }
    internal abstract Type? ArgumentType { get; }
    private protected abstract void Listen(SignalBinding binding);

    internal void Bind(SignalBinding binding)
    {
        (Bindings ??= []).Add(binding);
        Listen(binding);
    }

    // The arrays are never changed in place, so that a call can walk them safely.
    private protected static D[] With<D>(D[] all, D? one) where D : Delegate => one == null ? all : [.. all, one];

    private protected static D[] Without<D>(D[] all, D? one) where D : Delegate
    {
        int i = Array.LastIndexOf(all, one);
        return i < 0 ? all : [.. all[..i], .. all[(i + 1)..]];
    }

    private protected static bool StillListens<D>(D[] called, D[] now, D listener) where D : Delegate =>
        called == now || Array.IndexOf(now, listener) >= 0;

    private protected static Action Caller(SignalBinding b)
    {
        if (b.Method.GetParameters().Length == 0) return b.Method.CreateDelegate<Action>(b.Target);
        switch (b.Argument)
        {
            case int number: { var call = b.Method.CreateDelegate<Action<int>>(b.Target); return () => call(number); }
            case string text: { var call = b.Method.CreateDelegate<Action<string>>(b.Target); return () => call(text); }
            default: return () => b.Method.Invoke(b.Target, BindingFlags.DoNotWrapExceptions, null, [b.Argument], null);
        }
    }
}

/// <summary>Something that happens to a component, told to listeners in the order they were added.</summary>
public sealed class Signal : SignalBase
{
    Action[] listeners = [];

    internal override Type? ArgumentType => null;
    private protected override void Listen(SignalBinding binding) => Add(Caller(binding));

    public void Add(Action? listener) => listeners = With(listeners, listener);
    public void Remove(Action? listener) => listeners = Without(listeners, listener);
    public void Clear() => listeners = [];

    /// <summary>
    /// Calls the listeners. One that is removed meanwhile is no longer called, and one that is added waits for the next time. A
    /// failure ends only the listener's own call.
    /// </summary>
    public void Invoke()
    {
        var called = listeners;
        foreach (var listener in called)
            if (StillListens(called, listeners, listener))
                try { listener(); }
                catch (Exception e) { Log.Error($"{listener.Target} failed in {listener.Method.Name}", e); }
    }
}

/// <inheritdoc cref="Signal"/>
public sealed class Signal<T> : SignalBase
{
    Action<T>[] listeners = [];

    internal override Type? ArgumentType => typeof(T);

    private protected override void Listen(SignalBinding binding)
    {
        var parameters = binding.Method.GetParameters();
        if (parameters.Length == 1 && binding.Argument == null && parameters[0].ParameterType == typeof(T))
            Add(binding.Method.CreateDelegate<Action<T>>(binding.Target));
        else
        {
            var call = Caller(binding);
            Add(_ => call());
        }
    }

    public void Add(Action<T>? listener) => listeners = With(listeners, listener);
    public void Remove(Action<T>? listener) => listeners = Without(listeners, listener);
    public void Clear() => listeners = [];

    /// <inheritdoc cref="Signal.Invoke"/>
    public void Invoke(T value)
    {
        var called = listeners;
        foreach (var listener in called)
            if (StillListens(called, listeners, listener))
                try { listener(value); }
                catch (Exception e) { Log.Error($"{listener.Target} failed in {listener.Method.Name}", e); }
    }
}
