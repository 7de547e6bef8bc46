/// <summary>Counts the damage done to the guild's boss, the reward boxes that it wins, and how much stronger it makes the boss.</summary>
/// <param name="marks">The total damage that each box needs, lowest first.</param>
/// <param name="best">The player's best damage before this fight. He has the boxes up to there already.</param>
/// <param name="anger">Each time this much damage is done, the boss becomes stronger.</param>
public sealed class TrialScore(IReadOnlyList<long> marks, long best, int anger)
{
    readonly int owned = marks.Count(mark => mark <= best);
    int passed;
    long unanswered;

    public long Damage { get; private set; }
    public int Strength { get; private set; }

    /// <summary>The next mark to pass; the last one, if all are passed.</summary>
    public long Target => marks[Math.Min(passed, marks.Count - 1)];

    /// <summary>How many boxes this fight has won, without those that the player had before.</summary>
    public int Boxes => Math.Max(0, passed - owned);

    /// <summary>Whether all marks are passed, so that there is nothing left to win.</summary>
    public bool IsOver => Damage > marks[^1];

    /// <summary>Counts a hit. However hard it is, it passes only one mark and makes the boss stronger only once; the next hits catch up.</summary>
    /// <returns>Whether the boss grows stronger by it.</returns>
    public bool Hit(int damage)
    {
        Damage += damage;
        if (IsOver) return false;
        if (passed < marks.Count && Damage >= Target) passed++;
        unanswered += damage;
        if (unanswered < anger) return false;
        unanswered -= anger;
        Strength++;
        return true;
    }
}
