namespace Mosslight.LocalServer.Players;

/// <summary>
/// Anybody whom players meet on a game server: other players, and neighbours whom the server simulates. These make the game feel inhabited for
/// somebody who plays alone; how strong they are depends on the player who looks at them.
/// </summary>
public sealed record Person(long Id, string Name, int Leader, int Level, int Power, bool IsOnline, bool IsNeighbour)
{
    const long FirstNeighbour = 1_000_000_001;

    // The names are texts of the game, so that each player reads them in his own language.
    static readonly string[] names =
    [
        "tilly", "rowan", "marigold", "bram", "odette", "fergus", "hazel", "jasper", "wren", "clementine", "alder", "poppy",
        "quill", "tansy", "basil", "ivy", "otto", "sorrel", "magnus", "fern", "cosette", "dorian", "lark", "maple",
    ];

    // Neighbours who are met only in guilds have a name of two words, one from each of these lists.
    static readonly string[] manners =
    [
        "merry", "sleepy", "brave", "lucky", "rusty", "mossy", "windy", "clever", "hungry", "quiet",
        "jolly", "bold", "dusty", "sunny", "misty", "speedy", "grumpy", "tiny", "polite", "salty",
    ];

    static readonly string[] animals =
    [
        "otter", "badger", "heron", "fox", "robin", "beetle", "marten", "toad", "owl", "hare",
        "newt", "magpie", "squirrel", "lynx", "moth", "goose", "mole", "raven", "trout", "wren",
    ];

    public static int NeighbourCount => names.Length;

    /// <summary>The number of simulated neighbours, including those who are met in guilds only.</summary>
    public static int CrowdCount => names.Length + manners.Length * animals.Length;

    public static long IdInCrowd(int index) => FirstNeighbour + index;
    public static bool IsInCrowd(long id) => id >= FirstNeighbour && id < FirstNeighbour + CrowdCount;

    /// <summary>The place of one of the <see cref="Neighbours"/> when they are sorted by strength, counted from 0 for the weakest.</summary>
    public int Place => (int)(Id - FirstNeighbour);

    public string Avatar => Leader.ToString();

    /// <summary>
    /// The simulated neighbours who are met also outside of guilds, the weakest first: from half to one and a half times the player's strength.
    /// </summary>
    /// <param name="team">The kind of team that is compared.</param>
    public static IEnumerable<Person> Neighbours(Call call, int team = Teams.World) => names.Select((_, index) => Neighbour(call, index, team));

    /// <summary>The player or simulated neighbour with this ID, or null.</summary>
    /// <inheritdoc cref="Neighbours"/>
    public static Person? Find(Call call, long id, int team = Teams.World)
    {
        if (IsInCrowd(id)) return Neighbour(call, (int)(id - FirstNeighbour), team);
        if (call.Find(id) is not { } player) return null;
        var teams = player.Get<Teams>();
        return new Person(player.Id, player.Nickname, Teams.LeaderOf(teams, call.Tables),
            call.Tables.LevelOf(player.Get<Profile>().Experience).Lv, teams.PowerOf(team),
            call.IsConnected(player.Id), IsNeighbour: false);
    }

    /// <summary>The persons with these ids, without those who have deleted their account.</summary>
    /// <inheritdoc cref="Neighbours"/>
    public static IEnumerable<Person> FindAll(Call call, IEnumerable<long> ids, int team = Teams.World) =>
        ids.Select(id => Find(call, id, team)).OfType<Person>();

    /// <summary>
    /// The score that a simulated neighbour has in a ranking when a part of its week or month is over. The first steps are the easiest ones.
    /// </summary>
    /// <param name="final">The score that he reaches by the end.</param>
    public static long ScoreAfter(double part, long final) => (long)(final * Math.Sqrt(part));

    /// <summary>The place that a score has in a ranking with the simulated neighbours, counted from 1.</summary>
    public static int PlaceAmongNeighbours(long score, Func<int, long> scoreOfNeighbour) =>
        1 + Enumerable.Range(0, NeighbourCount).Count(place => scoreOfNeighbour(place) > score);

    public static Person Self(Call call, int team = Teams.World) => Find(call, call.Player.Id, team)!;

    /// <summary>What a simulated neighbour wears: one of the best three pieces that the level allows for each place of the body.</summary>
    public static List<Response.Equip> EquipmentOf(Call call, Person neighbour) =>
        [.. call.Tables.Rows<DataEquipItem>().Where(piece => piece.Lv <= neighbour.Level).GroupBy(piece => piece.Position)
            .Select(pieces => pieces.OrderByDescending(piece => piece.Score).Take(3).ToList())
            .Select(best => best[(neighbour.Place + (int)best[0].Position) % best.Count])
            .Select(piece => new Response.Equip
            {
                id = piece.ID, InstanceID = piece.ID, IsEquip = true, Score = piece.Score, RandomAttributes = [],
            })];

    static Person Neighbour(Call call, int index, int team)
    {
        long id = FirstNeighbour + index;
        var heroes = Heroes(call);
        int leader = heroes.Count == 0 ? call.Tables.Parameter.HeroInit : heroes[(int)(id * 7 % heroes.Count)].ID;
        int level = Math.Max(1, (int)(call.Level.Lv * Strength(id)));
        int power = (int)(Math.Max(1000, call.Player.Get<Teams>().PowerOf(team)) * Strength(id));
        return new Person(id, NameOf(index), leader, level, power, IsOnline: index % 3 == 0, IsNeighbour: true);
    }

    static string NameOf(int index)
    {
        if (index < names.Length) return Text(names[index]);
        var (row, manner) = Math.DivRem(index - names.Length, manners.Length);
        return Text(manners[manner]) + Text("the_" + animals[(row + manner) % animals.Length]);

        static string Text(string name) => $"{{LANG:neighbour_{name}}}";
    }

    static float Strength(long id) => 0.5f + (id - FirstNeighbour) % names.Length / (float)(names.Length - 1);

    static List<DataHeroItem> Heroes(Call call) => [.. call.Tables.Rows<DataHeroItem>().Where(hero => hero.Hide == 0)];
}
