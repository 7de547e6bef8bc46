using Mosslight.Engine;

namespace Mosslight.Client.Developer;

/// <summary>Logs the events of its object's skeleton, and plays the sounds that they ask for.</summary>
public sealed class TestSkeletonEvent : Component
{
    const string Sound = "Audio";

    protected override void Started() => Get<Skeleton>()!.Event += static told =>
    {
        Log.Info($"{told.Clip}: {told.Name} {told.Text}");
        if (told.Name == Sound) ZRAudio.Instance.PlayEffect(told.Text);
    };
}
