/// <summary>
/// What the damage done to the guild's boss is worth: a box at each mark, and to the boss himself more strength with every so much.
/// </summary>
/// <param name="marks">The damage at which each box waits, rising.</param>
/// <param name="best">What the player has done before; the boxes up to there are his already.</param>
/// <param name="anger">The damage that makes the boss stronger once.</param>
public sealed class TrialScore(IReadOnlyList<long> marks, long best, int anger)
{
    readonly int owned = marks.Count(mark => mark <= best);
    int passed;
    long unanswered;

    public long Damage { get; private set; }
    public int Strength { get; private set; }

    /// <summary>The mark ahead, or the last one.</summary>
    public long Target => marks[Math.Min(passed, marks.Count - 1)];

    /// <summary>Only those that the player has not had yet.</summary>
    public int Boxes => Math.Max(0, passed - owned);

    /// <summary>There is nothing left to win.</summary>
    public bool IsOver => Damage > marks[^1];

    /// <summary>However hard a hit is, it passes one mark and angers the boss once; the next ones catch up.</summary>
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
