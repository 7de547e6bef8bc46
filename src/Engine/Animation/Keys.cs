namespace Mosslight.Engine;

/// <summary>Reads a value between keys. Before the first and after the last one it holds.</summary>
static class Keys
{
    public static float At(RigKey<float>[] keys, float time)
    {
        int next = Next(keys, time);
        if (next == 0) return keys[0].Value;
        float from = keys[next - 1].Value;
        return next == keys.Length ? from : from + (keys[next].Value - from) * Share(keys, next, time);
    }

    public static Colour At(RigKey<Colour>[] keys, float time)
    {
        int next = Next(keys, time);
        if (next == 0) return keys[0].Value;
        var from = keys[next - 1].Value;
        return next == keys.Length ? from : Colour.Lerp(from, keys[next].Value, Share(keys, next, time));
    }

    /// <summary>The first key that still lies ahead.</summary>
    static int Next<T>(RigKey<T>[] keys, float time)
    {
        int i = 0;
        while (i < keys.Length && keys[i].Time <= time) i++;
        return i;
    }

    static float Share<T>(RigKey<T>[] keys, int next, float time)
    {
        ref readonly var from = ref keys[next - 1];
        return from.Easing.Apply((time - from.Time) / (keys[next].Time - from.Time));
    }
}
