public partial class GUserDataGoddessWish
{
    /// <summary>What all wishes of the player add up to, attributes aside.</summary>
    public class GoddessWishData
    {
        public bool IsActivateReturn;
        public bool IsActivateArcherTower;
        public int TreasureNumber; // more treasures a day
        public int ExpScale;
        public int PubUpdateTime; // seconds off the tavern's clock
        public int TeamMax; // more seats in a team
        public int TreasureDiamond; // chance, ten-thousandths
        public bool IsActivateSacredVessels;
    }
}
