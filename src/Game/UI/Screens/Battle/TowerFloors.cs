/// <summary>Which floors the tower's window shows: the next one to fight, with those below and above it.</summary>
public static class TowerFloors
{
    /// <returns>The lowest floor that is shown.</returns>
    public static int First(int next, int max, int shown)
    {
        int half = shown / 2, first = next - half;
        if (first < 2) return 1;
        return next + half > max ? max - shown + 1 : first;
    }
}
