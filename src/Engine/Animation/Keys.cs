namespace Mosslight.Engine;

/// <summary>A value at a time; the easing leads from here to the next key.</summary>
public readonly record struct ClipKey<T>(float Time, T Value, Easing Easing = Easing.Linear);

/// <summary>Reads a value between keys. Before the first and after the last one it holds.</summary>
static class Keys
{
    public static float At(ClipKey<float>[] keys, float time)
    {
        int next = Next(keys, time);
        if (next == 0) return keys[0].Value;
        float from = keys[next - 1].Value;
        return next == keys.Length ? from : from + (keys[next].Value - from) * Share(keys, next, time);
    }

    public static Colour At(ClipKey<Colour>[] keys, float time)
    {
        int next = Next(keys, time);
        if (next == 0) return keys[0].Value;
        var from = keys[next - 1].Value;
        return next == keys.Length ? from : Colour.Lerp(from, keys[next].Value, Share(keys, next, time));
    }

    /// <summary>For values that switch at once.</summary>
    public static T Last<T>(ClipKey<T>[] keys, float time, T before)
    {
        int next = Next(keys, time + 1e-4f);
        return next == 0 ? before : keys[next - 1].Value;
    }

    public static void MustRise<T>(ClipKey<T>[] keys, string where)
    {
        for (int i = 1; i < keys.Length; i++)
            if (keys[i].Time < keys[i - 1].Time) throw new FormatException($"{where}: keys go back in time at {keys[i].Time}");
    }

    /// <summary>The first key that still lies ahead.</summary>
    static int Next<T>(ClipKey<T>[] keys, float time)
    {
        int i = 0;
        while (i < keys.Length && keys[i].Time <= time) i++;
        return i;
    }

    static float Share<T>(ClipKey<T>[] keys, int next, float time)
    {
        ref readonly var from = ref keys[next - 1];
        return from.Easing.Apply((time - from.Time) / (keys[next].Time - from.Time));
    }
}
