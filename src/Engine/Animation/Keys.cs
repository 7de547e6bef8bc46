namespace Mosslight.Engine;

/// <summary>The value that something has at one time of a clip. The easing says how it changes from there to the next key.</summary>
public readonly record struct ClipKey<T>(float Time, T Value, Easing Easing = Easing.Linear);

/// <summary>Works out the value between two keys of a clip. Before the first key and after the last one, that key's value holds.</summary>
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

    /// <summary>
    /// The value of the last key that has been reached, for values that switch at once; <paramref name="before"/> ahead of the
    /// first key.
    /// </summary>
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

    /// <summary>The number of the first key that comes after this time.</summary>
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
