/// <summary>The time limit of a level of the abyss. The ranking counts how much of it was needed.</summary>
public class UIAbyssMain : UITowerMain
{
    protected override int Level => GUserData.Instance.Data.Abyss.Level;

    /// <summary>A pause costs a second at most, and never wins one.</summary>
    protected override float FirstTick => 0;

    /// <summary>The seconds since the fight began.</summary>
    public float SurplusTime() => Limit - Left;
}
