using System.Runtime.CompilerServices;

namespace Mosslight.Engine;

/// <summary>Logs components that fail to draw, each only once, since it would fail again in every frame.</summary>
static class DrawFaults
{
    static readonly ConditionalWeakTable<object, Exception> told = [];

    public static void Tell(object drawing, Exception e)
    {
        if (told.TryAdd(drawing, e)) Log.Error($"{drawing} could not be drawn", e);
    }
}
