/// <summary>
/// What lets the player into a fight once it is granted, and perhaps paid. If he does not wait for it any more when it comes, it stays
/// his: the next time he asks for the same fight, it begins at once.
/// </summary>
public sealed class Admission
{
    /// <summary>The fight that it is kept for, if it had to be.</summary>
    public int? Fight { get; private set; }

    /// <param name="begin">Called for the fight that it is kept for.</param>
    /// <returns>False if the fight must be asked for.</returns>
    public bool TryUse(int fight, System.Action? begin)
    {
        if (Fight != fight) return false;
        Clear();
        begin?.Invoke();
        return true;
    }

    /// <summary>The server has granted a fight.</summary>
    public void Grant(int fight, System.Action? begin)
    {
        Fight = Openings.Instance.AreShut ? fight : null;
        if (Fight == null) begin?.Invoke();
    }

    public void Clear() => Fight = null;
}
