using System.Diagnostics.CodeAnalysis;

/// <summary>
/// The player's guild with its members, as fetched when its hall was last opened and kept up to date by the server's messages.
/// <see cref="UserData.GuildInfo"/> tells whether the player has a guild at all. The server decides which member may do what.
/// </summary>
public partial class GUserDataGuild(GUserData root) : GUserDataBase(root)
{
    /// <summary>The page of the list of guilds that was fetched last, and the guilds to which the player has applied.</summary>
    public Response.GetGuildList Guild_List_Datas { get; set; } = new();
    public Response.GuildCreate Guild_Create { get; set; } = new();
    public Response.GuildEnterHall Guild_Enter_Hall { get; set; } = new();

    /// <summary>The members of the player's guild, by user id.</summary>
    public Dictionary<int, Response.GuildMemberInfo> GuildMenberInfoItems { get; } = [];

    /// <summary>The player's own entry among the members; null without a guild.</summary>
    public Response.GuildMemberInfo? GuildSelfMenberInfo { get; private set; }

    /// <summary>The player's id as guilds know it: the lower half of his user id.</summary>
    static int OwnId => unchecked((int)ServerLogin.Instance.uid);

    public override void Init() => Subscribe();

    /// <summary>Forgets the guild, so that the next player to log in does not see it.</summary>
    public override void DataClear()
    {
        Unsubscribe();
        Guild_List_Datas = new();
        Guild_Create = new();
        SetEnterHallInfo(new());
    }

    public void SetEnterHallInfo(Response.GuildEnterHall hall)
    {
        Guild_Enter_Hall = hall;
        if (hall.guildInfo is { } guild) guild.level = Math.Max(1, guild.level);
        SetGuildMenberInfo(hall);
    }

    /// <summary>
    /// Copies the guild's flag and emblem into the player's own record, where new ones are chosen. Choices that were not saved are lost.
    /// </summary>
    public void TakeColours()
    {
        if (Guild_Enter_Hall.guildInfo is { } guild) (Data.GuildInfo.flag, Data.GuildInfo.emblem) = (guild.flag, guild.emblem);
    }

    /// <summary>The number of members and the most that there can be, such as 12/20.</summary>
    public string MemberCount => Guild_Enter_Hall.guildInfo is { } guild
        ? FormattableString.Invariant($"{GuildMenberInfoItems.Count}/{GConfigData.Instance.DGuild.Info(guild.level).Num}") : "";

    public void SetGuildMenberInfo(Response.GuildEnterHall hall)
    {
        IndexMembers(hall.memberList);
        GuildSelfMenberInfo = GuildMenberInfoItems.GetValueOrDefault(OwnId);
    }

    void IndexMembers(List<Response.GuildMemberInfo>? members)
    {
        GuildMenberInfoItems.Clear();
        foreach (var member in members ?? []) GuildMenberInfoItems[member.uid] = member;
    }

    /// <summary>Looks up a member of the guild by his user id. For anybody else this is an error.</summary>
    public Response.GuildMemberInfo GetInfo(int uid) => GuildMenberInfoItems[uid];

    public bool TryGetInfo(int uid, [NotNullWhen(true)] out Response.GuildMemberInfo? target) =>
        GuildMenberInfoItems.TryGetValue(uid, out target);

    public void FireMenber(int uid)
    {
        if (GuildMenberInfoItems.Remove(uid, out var member)) Guild_Enter_Hall.memberList?.Remove(member);
    }

    /// <param name="role">The member's new role, one of <see cref="UserData.GuildJob"/>.</param>
    public void RoleChange(int uid, int role)
    {
        if (!TryGetInfo(uid, out var member)) return;
        member.role = role;
        Post(GEventKey.E_GUILD_UPDATE_MENBER_INFO);
    }

    /// <summary>Stores how much the guild and the player have gained by his signing in. Called when the screen has shown it.</summary>
    public void UpdateSignReward(Response.GuildSign guild_sing)
    {
        if (Guild_Enter_Hall.guildInfo is { } guild)
        {
            guild.contribution = guild_sing.guildContribution;
            guild.level = guild_sing.guildLv;
            guild.exp = guild_sing.guildExp;
        }
        if (GuildSelfMenberInfo != null) GuildSelfMenberInfo.contribution = guild_sing.contribution;
    }

    /// <summary>Stores the guild's new settings, which the server has accepted.</summary>
    public void UpdateGuildInfo(Request.GuildModify info)
    {
        if (Guild_Enter_Hall.guildInfo is { } guild)
        {
            guild.joinMethod = info.joinMethod;
            guild.joinLv = info.joinLv;
            guild.emblem = info.emblem;
            guild.flag = info.flag;
            guild.desc = info.desc;
        }
        Post(GEventKey.E_GUILD_UPDATE_MENBER_APPLY_INFO);
    }
}
