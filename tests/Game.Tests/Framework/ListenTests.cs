using Mosslight.Engine;

public class ListenTests : GameWorld
{
    sealed class Listener : GameBehaviour
    {
        public readonly List<int> Heard = [];
        public int Calls;

        protected override void Created() => Begin();

        public void Begin()
        {
            Listen<int>("event", Heard.Add);
            Listen("event", Count);
        }

        public void End() => StopListening("event", Count);
        void Count() => Calls++;
    }

    [Fact]
    public void Component_hears_its_kind_of_payload_as_long_as_it_lives()
    {
        var listener = new Listener();
        new SceneObject("o").Add(listener);
        foreach (object? payload in new object?[] { 1, "text", null, 2L, 3 }) ZREvents.Instance.PostEvent("event", payload);
        Assert.Equal([1, 3], listener.Heard);
        Assert.Equal(5, listener.Calls);

        ZREvents.Instance.ClearAllEvent();
        listener.Begin();
        listener.Begin();
        ZREvents.Instance.PostEvent("event", 4);
        Assert.Equal([1, 3, 4], listener.Heard);

        listener.End();
        ZREvents.Instance.PostEvent("event", 5);
        listener.Object.DestroyNow();
        ZREvents.Instance.PostEvent("event", 6);
        Assert.Equal([1, 3, 4, 5], listener.Heard);
        Assert.Equal(6, listener.Calls);
    }
}
