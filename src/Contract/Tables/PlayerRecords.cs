using Request = VDKNetWork.Request;
using Response = VDKNetWork.Response;

/// <summary>
/// Records that occur both in table rows and in the player's data, which inherits them from this class as <c>UserData.Item</c> and
/// <c>UserData.Hero</c>.
/// </summary>
public abstract class PlayerRecords
{
    /// <summary>An amount of an item.</summary>
    public class Item
    {
        public int ID;
        public int Value;

        public static Item FromNet(Response.Item item) => new() { ID = item.ID, Value = item.Value };
        public static List<Item> FromNetList(List<Response.Item>? items) => ConvertAll(items, FromNet);

        public static Request.Item ToNetRequest(Item item) => new() { ID = item.ID, Value = item.Value };
        public static List<Request.Item> ToNetRequestList(List<Item> items) => items.ConvertAll(ToNetRequest);
    }

    /// <summary>A hero with its level and stars.</summary>
    public class Hero
    {
        public int ID;
        public int Level;
        public int StarLevel;

        public static Hero FromNet(Response.Hero hero) => new() { ID = hero.ID, Level = hero.Level, StarLevel = hero.StarLevel };
        public static List<Hero> FromNetList(List<Response.Hero>? heroes) => ConvertAll(heroes, FromNet);
    }

    /// <summary>Converts a list from a message. One that the server left out is empty.</summary>
    protected static List<TTo> ConvertAll<TFrom, TTo>(List<TFrom>? list, Converter<TFrom, TTo> convert) =>
        list?.ConvertAll(convert) ?? [];
}
