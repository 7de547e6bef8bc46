namespace Mosslight.LocalServer.Players;

/// <summary>The guilds of a game server.</summary>
public sealed class Guilds
{
    public int LastId;
    public Dictionary<int, Guild> All = [];

    /// <summary>The time up to which the simulated neighbours' actions in guilds have been worked out.</summary>
    public Moment LivedUntil = new();

    public Guild? Of(long player) => All.Values.FirstOrDefault(guild => guild.Members.ContainsKey(player));
}

public sealed class Guild
{
    public int Id;
    public string Name = "";
    public string Text = "";
    public int Experience;
    public int Emblem;
    public int Flag;
    public JoinMethod JoinMethod;
    public int JoinLevel;
    public int Contribution;
    public Dictionary<long, GuildMember> Members = [];
    public HashSet<long> Applicants = [];

    /// <summary>How often it has been time for a simulated neighbour to ask to join the guild. The pauses grow with this number.</summary>
    public int Knocks;

    /// <summary>When the next simulated neighbour asks to join, in seconds since 1970.</summary>
    public long NextKnock;

    /// <summary>When a simulated neighbour who leads the guild decides on requests to join, in seconds since 1970; 0 while there are none.</summary>
    public long Decides;

    /// <summary>When one of the simulated neighbours among the members last said something in the chat, in seconds since 1970.</summary>
    public long Spoke;

    public long PresidentId() => Members.FirstOrDefault(member => member.Value.Role == GuildRole.President).Key;
}

public sealed class GuildMember
{
    public GuildRole Role = GuildRole.Member;

    /// <summary>When the member joined, in seconds since 1970.</summary>
    public long Since;
    public int Contribution;
}

public enum JoinMethod
{
    AtOnce = 1,
    ByApplication = 2,
    Closed = 3,
}

public enum GuildRole
{
    President = 1,
    VicePresident = 2,
    Member = 99,
}
