// What the server tells all members of a guild.
public partial class GUserDataGuild
{
    void Subscribe()
    {
        Unsubscribe(); // the log-in may be tried again
        var server = ServerGuild.Instance;
        server.OnMessageGuildFireMember += OnMessageGuildFireMemberEvent;
        server.OnMessageGuildDisbandReceive += OnMessageOnMessageGuildDisbandReceiveEvent;
        server.OnMessageGuildMemberJoinReceive += OnMessageGuildMemberJoinReceiveEvent;
        server.OnMessageGuildMembershipApplyReceive += OnMessageGuildMembershipApplyReceiveEvent;
        server.OnMessageGuildMemberRoleChangeReceive += OnMessageGuildMemberRoleChangeReceiveEvent;
    }

    void Unsubscribe()
    {
        var server = ServerGuild.Instance;
        server.OnMessageGuildFireMember -= OnMessageGuildFireMemberEvent;
        server.OnMessageGuildDisbandReceive -= OnMessageOnMessageGuildDisbandReceiveEvent;
        server.OnMessageGuildMemberJoinReceive -= OnMessageGuildMemberJoinReceiveEvent;
        server.OnMessageGuildMembershipApplyReceive -= OnMessageGuildMembershipApplyReceiveEvent;
        server.OnMessageGuildMemberRoleChangeReceive -= OnMessageGuildMemberRoleChangeReceiveEvent;
    }

    bool IsHall(int guild) => Guild_Enter_Hall.guildInfo?.Id == guild;

    /// <summary>Removes a member, maybe the player himself, who has left the guild or was dismissed.</summary>
    public void OnMessageGuildFireMemberEvent(object? sender, Response.GuildMemberQuitReceive push)
    {
        if (Guild_Enter_Hall.guildInfo is { } guild) guild.contribution = push.guildContribution;
        if (push.userID == OwnId) LeaveGuild("guild_quit");
        else
        {
            FireMenber(push.userID);
            Post(GEventKey.E_GUILD_UPDATE_MENBER_INFO);
        }
        Post(GEventKey.E_GUILD_UPDATE_SIGN);
    }

    public void OnMessageOnMessageGuildDisbandReceiveEvent(object? sender, Response.GuildDisbandReceive push)
    {
        if (push.guildID != 0 && push.guildID == Data.GuildInfo.Id) LeaveGuild("guild_disbanded");
    }

    void LeaveGuild(string tip)
    {
        if (Guild_Enter_Hall.guildInfo is { } guild) guild.Id = 0;
        Data.GuildInfo.Id = 0;
        Post(GEventKey.E_GUILD_RED_DOT);
        Post(GEventKey.E_GUILD_PAGE_OPEN);
        Tip(tip);
    }

    /// <summary>Adds new members to the player's guild, or reports that a guild has accepted his own application.</summary>
    public void OnMessageGuildMemberJoinReceiveEvent(object? sender, Response.GuildMemberJoinReceive push)
    {
        var joined = push.list ?? [];
        if (IsHall(push.guildID))
        {
            // New members come first among those who are away.
            var members = Guild_Enter_Hall.memberList ??= [];
            int place = members.FindIndex(static member => !member.onlineStatus);
            if (place < 0) place = members.Count;
            foreach (var member in joined) members.Insert(place, member);
            IndexMembers(members);
            Post(GEventKey.E_GUILD_UPDATE_MENBER_INFO);
            Post(GEventKey.E_GUILD_UPDATE_MENBER_APPLY_INFO); // another officer may have answered their requests
        }
        else if (joined.Exists(static member => member.uid == OwnId)) Post(GEventKey.E_GUILD_LET_IN, push.guildID);
    }

    /// <summary>Opens the hall of the guild that has accepted the player's application.</summary>
    public void EnterAcceptedGuild(int guild)
    {
        Data.GuildInfo.Id = guild;
        Post(GEventKey.E_GUILD_PAGE_OPEN);
        Tip("guild_apply_agree_post");
    }

    /// <summary>Lets the screens show a new application to the player's guild, or notes that a guild has accepted him.</summary>
    public void OnMessageGuildMembershipApplyReceiveEvent(object? sender, Response.GuildMembershipApplyReceive push)
    {
        if (IsHall(push.guildID))
        {
            Post(GEventKey.E_GUILD_UPDATE_MENBER_INFO);
            Post(GEventKey.E_GUILD_UPDATE_MENBER_APPLY_INFO);
        }
        if (push.data?.uid != OwnId) return;
        Data.GuildInfo.Id = push.guildID;
        FetchOwnHallQuietly();
    }

    public void OnMessageGuildMemberRoleChangeReceiveEvent(object? sender, Response.GuildMemberRoleChangeReceive push)
    {
        if (!IsHall(push.guildID)) return;
        RoleChange(push.userID, push.role);
        if (push.userID == OwnId) Post(GEventKey.E_GUILD_UPDATE_MENBER_APPLY_INFO); // only officers are told who would like to join
    }
}
