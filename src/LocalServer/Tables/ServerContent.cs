using System.Text.Json;
using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Tables;

/// <summary>
/// What the server tells and gives besides the tables, read from the files of a folder. Notices,
/// letters and gift codes can be edited while it runs.
/// </summary>
sealed class ServerContent(string? folder, Action<string> tellFault)
{
    /// <summary>The notices. A picture that is a plain file name lies in "pictures/" and is served under that name.</summary>
    public List<Response.Notice> Notices(Uri address)
    {
        var notices = Read<List<Response.Notice>>("notices.json") ?? [];
        foreach (var notice in notices)
            if (!string.IsNullOrEmpty(notice.picture))
                notice.picture = new Uri(new Uri(address, "pictures/"), notice.picture).ToString();
        return notices;
    }

    /// <summary>Gift codes in capital letters, and what each brings.</summary>
    public Dictionary<string, List<Response.Item>> GiftCodes =>
        Read<Dictionary<string, List<Response.Item>>>("gift-codes.json") ?? [];

    /// <summary>Letters that every player gets once, the latest last.</summary>
    public List<Response.Email> Letters => Read<List<Response.Email>>("letters.json") ?? [];

    /// <summary>What simulated neighbours said before the first player came.</summary>
    public List<string> SmallTalk { get; } = Read<List<string>>(folder, "small-talk.json") ?? [];

    /// <summary>The guilds that exist before the first player comes.</summary>
    public List<FoundedGuild> Guilds { get; } = Read<List<FoundedGuild>>(folder, "guilds.json") ?? [];

    /// <summary>What simulated neighbours in guilds say in the chat now and then.</summary>
    public List<string> GuildTalk { get; } = Read<List<string>>(folder, "guild-talk.json") ?? [];

    /// <summary>The levels of the season pass.</summary>
    public List<Response.WarOrderConfig> SeasonPass { get; } =
        Read<List<Response.WarOrderConfig>>(folder, "season-pass.json") ?? [];

    /// <summary>The rewards for buying on several days of a month.</summary>
    public List<RechargeStep> Recharge { get; } = Read<List<RechargeStep>>(folder, "recharge.json") ?? [];

    /// <summary>The draw of the hero of the month, or null when there is none.</summary>
    public Response.ActivityDrawConfigData? HeroSale { get; } = Read<Response.ActivityDrawConfigData>(folder, "hero-sale.json");

    public Response.ActivityHeroTrialConfigListData? HeroTrial { get; } =
        Read<Response.ActivityHeroTrialConfigListData>(folder, "hero-trial.json");

    /// <summary>Reads a file that may be edited meanwhile. While it can't be read, there is nothing of its kind, and nobody is kept out.</summary>
    T? Read<T>(string name) where T : class
    {
        try { return Read<T>(folder, name); }
        catch (Exception e) when (e is JsonException or IOException)
        {
            tellFault($"{name} can't be read: {e.Message}");
            return null;
        }
    }

    static T? Read<T>(string? folder, string name) where T : class
    {
        string file = Path.Combine(folder ?? "", name);
        return folder != null && File.Exists(file) ? MsgHelper.Deserialize<T>(File.ReadAllText(file)) : null;
    }
}

/// <summary>The reward for buying something with money on so many days of a month.</summary>
public sealed class RechargeStep
{
    public int Days;
    public List<Response.Item> Reward = [];
}

/// <summary>A guild of simulated neighbours that exists before the first player comes.</summary>
public sealed class FoundedGuild
{
    public string Name = "";
    public string Text = "";
    public int Emblem;
    public int Flag;
    public JoinMethod JoinMethod;
    public int JoinLevel;
    public int Experience;
    public int Members;
}
