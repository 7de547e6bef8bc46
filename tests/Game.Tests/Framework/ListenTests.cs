using Mosslight.Engine;

public class ListenTests : GameWorld
{
    static readonly EventKey<int> Number = new("number");

    sealed class Listener : GameBehaviour
    {
        public readonly List<int> Heard = [];
        public int Calls;

        protected override void Created() => Begin();

        public void Begin()
        {
            Listen<int>(Number, Heard.Add);
            Listen(Number, Count);
        }

        public void End() => StopListening(Number, Count);
        void Count() => Calls++;
    }

    [Fact]
    public void Component_hears_an_event_as_long_as_it_lives()
    {
        var listener = new Listener();
        new SceneObject("o").Add(listener);
        foreach (int payload in new[] { 1, 3 }) ZREvents.Instance.PostEvent(Number, payload);
        Assert.Equal([1, 3], listener.Heard);
        Assert.Equal(2, listener.Calls);

        ZREvents.Instance.ClearAllEvent();
        listener.Begin();
        listener.Begin();
        ZREvents.Instance.PostEvent(Number, 4);
        Assert.Equal([1, 3, 4], listener.Heard);

        listener.End();
        ZREvents.Instance.PostEvent(Number, 5);
        listener.Object.DestroyNow();
        ZREvents.Instance.PostEvent(Number, 6);
        Assert.Equal([1, 3, 4, 5], listener.Heard);
        Assert.Equal(3, listener.Calls);
    }
}
