using System.Diagnostics.CodeAnalysis;

/// <summary>
/// The player's guild: its hall as it was last entered, kept up to date by what the server tells of members. Whether the player
/// has a guild at all stands in the snapshot. Rights are the server's business.
/// </summary>
public partial class GUserDataGuild(GUserData root) : GUserDataBase(root)
{
    /// <summary>The page of guilds last looked at, and the guilds applied to.</summary>
    public Response.GetGuildList Guild_List_Datas { get; set; } = new();
    public Response.GuildCreate Guild_Create { get; set; } = new();
    public Response.GuildEnterHall Guild_Enter_Hall { get; set; } = new();

    /// <summary>The members of the hall, by user id.</summary>
    public Dictionary<int, Response.GuildMemberInfo> GuildMenberInfoItems { get; } = [];

    /// <summary>The player among them.</summary>
    public Response.GuildMemberInfo? GuildSelfMenberInfo { get; private set; }

    /// <summary>Guilds know players by the lower half of their ids.</summary>
    static int OwnId => unchecked((int)ServerLogin.Instance.uid);

    public override void Init() => Subscribe();

    /// <summary>The next player is not to see this one's guild.</summary>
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
        TakeColours();
    }

    /// <summary>
    /// Puts the guild's flag and emblem into the player's own record, in which new ones are chosen. Choices that were never saved are
    /// forgotten by it.
    /// </summary>
    public void TakeColours()
    {
        if (Guild_Enter_Hall.guildInfo is { } guild) (Data.GuildInfo.flag, Data.GuildInfo.emblem) = (guild.flag, guild.emblem);
    }

    /// <summary>Such as 12/20.</summary>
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

    /// <summary>Somebody who is a member.</summary>
    public Response.GuildMemberInfo GetInfo(int uid) => GuildMenberInfoItems[uid];

    public bool TryGetInfo(int uid, [NotNullWhen(true)] out Response.GuildMemberInfo? target) =>
        GuildMenberInfoItems.TryGetValue(uid, out target);

    public void FireMenber(int uid)
    {
        if (GuildMenberInfoItems.Remove(uid, out var member)) Guild_Enter_Hall.memberList?.Remove(member);
    }

    /// <param name="role">A <see cref="UserData.GuildJob"/>.</param>
    public void RoleChange(int uid, int role)
    {
        if (!TryGetInfo(uid, out var member)) return;
        member.role = role;
        Post(GEventKey.E_GUILD_UPDATE_MENBER_INFO);
    }

    /// <summary>Takes in what signing in has brought the guild. The screen does it when its show is over.</summary>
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

    /// <summary>Takes in settings that the server has accepted.</summary>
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
