/// <summary>The line from a wish to one that must be granted before it.</summary>
public class UIGoddessWishLine : UILink
{
    public DataGoddessWishPreCondition Condition { get; set; } = null!;
    public bool IsUnlock { get; private set; }

    /// <summary>Lets the line shine if the wish before is granted. From then on it always shines.</summary>
    public void CheckState()
    {
        if (GUserData.Instance.DGoddessWish.WishLevel(Condition.ID) < Condition.LV) return;
        SetLight(true);
        IsUnlock = true;
    }
}
