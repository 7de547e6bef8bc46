/// <summary>Counts down the time limit of a level of the abyss. The ranking counts the seconds that the fight took.</summary>
public class UIAbyssMain : UITowerMain
{
    protected override int Level => GUserData.Instance.Data.Abyss.Level;

    /// <summary>After a pause the clock counts on at once, so that the player gains no time by pausing.</summary>
    protected override float FirstTick => 0;

    /// <summary>The seconds since the fight began.</summary>
    public float SurplusTime() => Limit - Left;
}
