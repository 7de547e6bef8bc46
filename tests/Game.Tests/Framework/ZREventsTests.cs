public class ZREventsTests
{
    static readonly EventKey E = new("e");

    readonly ZREvents bus = new();
    readonly List<string> calls = [];

    [Fact]
    public void Last_subscriber_is_called_first_and_nobody_twice()
    {
        Action<object?> a = _ => calls.Add("a"), b = _ => calls.Add("b"), c = _ => calls.Add("c");
        foreach (var handler in new[] { a, b, c, a }) bus.AddAction(E, handler);
        bus.PostEvent(E);
        Assert.Equal(["c", "b", "a"], calls);
    }

    [Fact]
    public void Handlers_may_change_the_list_that_calls_them()
    {
        Action<object?> late = _ => calls.Add("late"), first = _ => calls.Add("first");
        bus.AddAction(E, first);
        bus.AddAction(E, _ => calls.Add("middle"));
        bus.AddAction(E, _ => bus.AddAction(E, late));
        bus.PostEvent(E);
        Assert.Equal(["middle", "first"], calls);

        bus.AddAction(E, _ => bus.ClearAllEvent());
        calls.Clear();
        bus.PostEvent(E);
        Assert.Empty(calls);
        Assert.False(bus.IsContainEvent(E));
    }

    [Fact]
    public void Every_event_has_a_name_of_its_own()
    {
        var names = typeof(GEventKey).GetFields().Select(f => f.GetValue(null)!.ToString()).ToList();
        Assert.Equal(names.Count, names.Distinct().Count());
    }
}
