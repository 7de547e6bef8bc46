/// <summary>
/// Records that table rows share with the player's own data. The player's snapshot inherits from this class, so that
/// both sides speak of the same <c>UserData.Item</c> and <c>UserData.Hero</c>.
/// </summary>
public abstract class PlayerRecords
{
    /// <summary>An amount of an item.</summary>
    public class Item
    {
        public int ID;
        public int Value;
    }

    /// <summary>A hero with its level and stars.</summary>
    public class Hero
    {
        public int ID;
        public int Level;
        public int StarLevel;
    }
}
