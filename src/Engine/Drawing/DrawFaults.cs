using System.Runtime.CompilerServices;

namespace Mosslight.Engine;

/// <summary>A drawing that fails does so with every picture. It is told once, and the rest of the picture goes on.</summary>
static class DrawFaults
{
    static readonly ConditionalWeakTable<object, Exception> told = [];

    public static void Tell(object drawing, Exception e)
    {
        if (told.TryAdd(drawing, e)) Log.Error($"{drawing} could not be drawn", e);
    }
}
