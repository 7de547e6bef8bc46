/// <summary>
/// Divides a full health into equal parts, and counts how many have been lost since the last time. A part that is healed and lost again doesn't
/// count twice.
/// </summary>
public sealed class HealthSteps(int full, int parts)
{
    readonly int step = parts > 0 ? full / parts : 0;
    int mark = parts > 0 ? full / parts * parts : 0;

    public int Lose(int current)
    {
        if (step == 0 || current >= mark) return 0;
        int lost = (mark - current) / step;
        mark -= lost * step;
        return lost;
    }
}
