/// <summary>The time limit of a level of the abyss. The ranking counts how much of it was needed.</summary>
public class UIAbyssMain : UITowerMain
{
    protected override int Level => GUserData.Instance.Data.Abyss.Level;

    /// <summary>The clock counts the next second as soon as the fight goes on, so that the player gains no time by pausing.</summary>
    protected override float FirstTick => 0;

    /// <summary>The seconds since the fight began.</summary>
    public float SurplusTime() => Limit - Left;
}
