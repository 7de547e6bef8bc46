/// <summary>The time limit of a level of the abyss. The ranking counts how much of it was needed.</summary>
public class UIAbyssMain : UITowerMain
{
    protected override int Level => GUserData.Instance.Data.Abyss.Level;

    /// <summary>The seconds since the fight began.</summary>
    public float SurplusTime() => Limit - Left;
}
