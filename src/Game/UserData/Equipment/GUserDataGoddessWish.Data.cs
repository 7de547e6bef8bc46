public partial class GUserDataGoddessWish
{
    /// <summary>What the player's wishes have brought him all together, except for the heroes' attributes.</summary>
    public class GoddessWishData
    {
        public bool IsActivateReturn;
        public bool IsActivateArcherTower;
        public int TreasureNumber; // more treasures a day
        public int ExpScale;
        public int PubUpdateTime; // seconds by which the next free tavern board comes earlier
        public int TeamMax; // more seats in a team
        public int TreasureDiamond; // chance of diamonds in a treasure chest, in ten-thousandths
        public bool IsActivateSacredVessels;
    }
}
