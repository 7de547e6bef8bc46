/// <summary>Divides a health into equal parts and tells how many are lost since the last time. What is healed is not lost twice.</summary>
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
