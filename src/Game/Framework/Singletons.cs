/// <summary>Lets a test begin without the services of the one before it. The game itself never resets them.</summary>
public static class Singletons
{
    static readonly List<System.Action> resets = [];

    /// <summary>Registers an action that makes one service forget its instance. <see cref="Reset"/> runs it.</summary>
    public static void OnReset(System.Action reset)
    {
        lock (resets) resets.Add(reset);
    }

    public static void Reset()
    {
        lock (resets)
        {
            foreach (var reset in resets) reset();
            resets.Clear();
        }
    }
}
