/// <summary>
/// Goes through the steps of an opening scene, which are the rows of its table. A row that names no next one stops the story until
/// <see cref="IsHeld"/> is set to false, because a dialogue was read or a fight was won. The last row only ends the story.
/// </summary>
public sealed class StartLevelSteps(IReadOnlyDictionary<int, DataStartLeveltem> rows)
{
    readonly int beforeFirst = rows.Count > 0 ? rows.Keys.First() - 1 : 0;

    public int Number { get; private set; }
    public DataStartLeveltem? Current { get; private set; }
    public bool IsHeld { get; set; }
    public bool IsFinished => Number >= rows.Count;

    /// <returns>Whether a new step has begun.</returns>
    public bool Next()
    {
        if (IsHeld || IsFinished) return false;
        Number++;
        if (IsFinished) return false;
        Current = rows[beforeFirst + Number];
        IsHeld = Current.NextID == 0;
        return true;
    }
}
