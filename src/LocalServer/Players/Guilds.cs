namespace Mosslight.LocalServer.Players;

/// <summary>The guilds of a game server.</summary>
public sealed class Guilds
{
    public int LastId;
    public Dictionary<int, Guild> All = [];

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
}

public sealed class GuildMember
{
    public GuildRole Role = GuildRole.Member;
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
