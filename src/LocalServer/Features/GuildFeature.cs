using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>Finding, founding, joining and leaving guilds, and their halls.</summary>
sealed class GuildFeature : Feature
{
    const int LongestName = 20, LongestText = 200, Pictures = 8;

    [Answers(Action.GetGuildList)]
    static Response.GetGuildList List(Call call, Request.GetGuildList request)
    {
        int page = Math.Clamp(request.limit, 1, 100);
        // First the guilds that the player has asked to join, then those that would take the player, in a new order with each request.
        var guilds = All(call).All.Values
            .Where(guild => call.Tables.Translations(guild.Name).Any(name => name.Contains(request.name, StringComparison.OrdinalIgnoreCase)))
            .Where(guild => !request.filter || IsOpenTo(call, guild))
            .OrderByDescending(guild => guild.Applicants.Contains(call.Player.Id))
            .ThenByDescending(guild => IsOpenTo(call, guild)).ThenBy(_ => call.Random.Next());
        return new Response.GetGuildList
        {
            list = [.. guilds.Skip(Math.Max(0, request.page - 1) * page).Take(page).Select(guild => Describe(call, guild))],
            appliedList = [.. All(call).All.Values.Where(guild => guild.Applicants.Contains(call.Player.Id))
                .Select(guild => guild.Id)],
        };
    }

    [Answers(Action.GuildCreate)]
    static Response.GuildCreate Create(Call call, Request.GuildCreate request)
    {
        var guilds = All(call);
        string name = request.name.Trim();
        if (name.Signs() is 0 or > LongestName || !name.IsLine()) throw new GameRefusal("invalid_input");
        if (guilds.Of(call.Player.Id) != null) throw new GameRefusal("not_enough_conditions");
        if (guilds.All.Values.SelectMany(guild => call.Tables.Translations(guild.Name)).Contains(name, StringComparer.OrdinalIgnoreCase))
            throw new GameRefusal("name_taken");
        foreach (var price in call.Tables.Parameter.CreateGuildCostItem) call.Ledger.Pay(price.ID, price.Value);

        var guild = new Guild { Id = ++guilds.LastId, Name = name };
        Set(guild, request.joinMethod, request.joinLv, request.emblem, request.flag, request.desc);
        guild.Members.Add(call.Player.Id, new GuildMember { Role = GuildRole.President });
        foreach (var other in guilds.All.Values) other.Applicants.Remove(call.Player.Id);
        guilds.All.Add(guild.Id, guild);
        return new Response.GuildCreate { data = Describe(call, guild) };
    }

    [Answers(Action.GuildJoin)]
    static void Join(Call call, Request.GuildJoin request)
    {
        var guilds = All(call);
        if (!guilds.All.TryGetValue(request.id, out var guild)) throw new GameRefusal("guild_disbanded");
        if (guilds.Of(call.Player.Id) != null) throw new GameRefusal("data_error");
        if (IsFull(call, guild)) throw new GameRefusal("guild_people_full");
        if (!IsOpenTo(call, guild)) throw new GameRefusal("not_enough_conditions");
        if (guild.JoinMethod == JoinMethod.AtOnce) Add(call, guild, call.Player.Id);
        else Apply(call, guild, Person.Self(call));
    }

    [Answers(Action.GuildCancelApply)]
    static void Withdraw(Call call, Request.GuildCancelApply request)
    {
        if (All(call).All.TryGetValue(request.id, out var guild)) guild.Applicants.Remove(call.Player.Id);
    }

    [Answers(Action.GuildEnterHall)]
    static Response.GuildEnterHall Enter(Call call)
    {
        // Clients also ask this to learn whether the player still has a guild.
        if (All(call).Of(call.Player.Id) is not { } guild) return new();
        return new Response.GuildEnterHall
        {
            guildInfo = Describe(call, guild),
            canSign = !call.Player.Today<GuildSigned>().IsDone,
            memberList = [.. guild.Members.Keys.Select(id => Member(call, guild, id))
                .OrderByDescending(member => member.onlineStatus).ThenBy(member => member.role)
                .ThenByDescending(member => member.contribution)],
        };
    }

    [Answers(Action.GuildSign)]
    static Response.GuildSign Sign(Call call)
    {
        var guild = Own(call);
        var today = call.Player.Today<GuildSigned>();
        if (today.IsDone) throw new GameRefusal("not_enough_times");
        today.IsDone = true;
        var parameter = call.Tables.Parameter;
        var member = guild.Members[call.Player.Id];
        CountSignIns(call, guild, member, times: 1);
        var info = Describe(call, guild);
        return new Response.GuildSign
        {
            reward = call.Ledger.Give(Drops.Roll(call, parameter.GuildSignReward)),
            contribution = member.Contribution, guildContribution = guild.Contribution, guildExp = info.exp, guildLv = info.level,
        };
    }

    [Answers(Action.GuildQuit)]
    static void Quit(Call call) => Remove(call, Own(call), call.Player.Id);

    [Answers(Action.GuildDisband)]
    static void Disband(Call call)
    {
        var guild = Own(call);
        if (guild.Members[call.Player.Id].Role != GuildRole.President)
        {
            Remove(call, guild, call.Player.Id);
            return;
        }
        All(call).All.Remove(guild.Id);
        Tell(call, guild, Action.GuildDisbandReceive, new Response.GuildDisbandReceive { guildID = guild.Id });
    }

    public override void Fill(Response.GameDataGet data, Call call) =>
        data.GuildInfo = All(call).Of(call.Player.Id) is { } guild ? Describe(call, guild) : new Response.GuildInfo();

    /// <summary>The guilds as they stand now, with all that simulated neighbours have done meanwhile.</summary>
    internal static Guilds All(Call call)
    {
        var guilds = call.Shared<Guilds>();
        GuildLife.CatchUp(call, guilds);
        return guilds;
    }

    internal static Guild Own(Call call) => All(call).Of(call.Player.Id) ?? throw new GameRefusal("guild_quit");

    internal static void Add(Call call, Guild guild, long player)
    {
        guild.Members.Add(player, new GuildMember { Since = call.Clock.Seconds });
        foreach (var other in call.Shared<Guilds>().All.Values) other.Applicants.Remove(player);
        var member = Member(call, guild, player);
        // The client heeds the first message everywhere, and the one about the new member only while it shows guilds.
        call.Push(player, Action.GuildMembershipApplyReceive, new Response.GuildMembershipApplyReceive
        {
            guildID = guild.Id, data = Applicant(Person.Find(call, player)!),
        });
        Tell(call, guild, Action.GuildMemberJoinReceive, new Response.GuildMemberJoinReceive { guildID = guild.Id, list = [member] });
    }

    /// <summary>Adds a request to join the guild, and tells the officers.</summary>
    internal static void Apply(Call call, Guild guild, Person person)
    {
        if (!guild.Applicants.Add(person.Id)) return;
        var push = new Response.GuildMembershipApplyReceive { guildID = guild.Id, data = Applicant(person) };
        foreach (var (id, member) in guild.Members)
            if (member.Role != GuildRole.Member) call.Push(id, Action.GuildMembershipApplyReceive, push);
    }

    internal static void Remove(Call call, Guild guild, long player)
    {
        Tell(call, guild, Action.GuildMemberQuitReceive, new Response.GuildMemberQuitReceive
        {
            guildID = guild.Id, userID = (int)player, guildContribution = guild.Contribution,
        });
        guild.Members.Remove(player);
        if (guild.Members.Count == 0) call.Shared<Guilds>().All.Remove(guild.Id);
        // A guild is never without a president: a vice president follows, or else the member who has contributed most.
        else if (guild.PresidentId() == 0)
            SetRole(call, guild, guild.Members.OrderBy(member => member.Value.Role)
                .ThenByDescending(member => member.Value.Contribution).First().Key, GuildRole.President);
    }

    internal static void SetRole(Call call, Guild guild, long id, GuildRole role)
    {
        guild.Members[id].Role = role;
        Tell(call, guild, Action.GuildMemberRoleChangeReceive, new Response.GuildMemberRoleChangeReceive
        {
            guildID = guild.Id, userID = (int)id, role = (int)role,
        });
    }

    internal static void Set(Guild guild, int joinMethod, int joinLevel, int emblem, int flag, string text)
    {
        if (!Enum.IsDefined((JoinMethod)joinMethod) || joinLevel < 0 || emblem is < 0 or >= Pictures || flag is < 0 or >= Pictures
            || text.Signs() > LongestText)
            throw new GameRefusal("invalid_input");
        (guild.JoinMethod, guild.JoinLevel) = ((JoinMethod)joinMethod, joinLevel);
        (guild.Emblem, guild.Flag, guild.Text) = (emblem, flag, text);
    }

    internal static void CountSignIns(Call call, Guild guild, GuildMember member, int times)
    {
        var parameter = call.Tables.Parameter;
        member.Contribution += parameter.GuildSignContribute * times;
        guild.Contribution += parameter.GuildSignContribute * times;
        guild.Experience += parameter.GuildSignExp * times;
    }

    // Sends a message to all members but the neighbours, whom nobody plays.
    static void Tell(Call call, Guild guild, Action action, object message)
    {
        foreach (long member in guild.Members.Keys)
            if (!Person.IsInCrowd(member)) call.Push(member, action, message);
    }

    static bool IsOpenTo(Call call, Guild guild) =>
        guild.JoinMethod != JoinMethod.Closed && guild.JoinLevel <= call.Level.Lv && !IsFull(call, guild);

    internal static bool IsFull(Call call, Guild guild) => guild.Members.Count >= LevelOf(call, guild).Num;

    internal static DataGuildItem LevelOf(Call call, Guild guild) =>
        call.Tables.Rows<DataGuildItem>().LastOrDefault(row => row.Exp <= guild.Experience)
            ?? new DataGuildItem { Lv = 1, Num = 20 };

    internal static Response.GuildApplyMemberInfo Applicant(Person person) => new()
    {
        uid = (int)person.Id, nickname = person.Name, avatar = person.Avatar, level = person.Level, teamPower = person.Power,
        onlineStatus = person.IsOnline,
    };

    static Response.GuildInfo Describe(Call call, Guild guild)
    {
        var level = LevelOf(call, guild);
        return new Response.GuildInfo
        {
            Id = guild.Id, name = guild.Name, desc = guild.Text, level = level.Lv, exp = guild.Experience, emblem = guild.Emblem,
            flag = guild.Flag,
            joinMethod = (int)guild.JoinMethod, joinLv = guild.JoinLevel, memberNum = guild.Members.Count,
            contribution = guild.Contribution,
        };
    }

    static Response.GuildMemberInfo Member(Call call, Guild guild, long id)
    {
        var person = Person.Find(call, id)!;
        return new()
        {
            uid = (int)id, nickname = person.Name, avatar = person.Avatar, level = person.Level, role = (int)guild.Members[id].Role,
            contribution = guild.Members[id].Contribution, onlineStatus = person.IsOnline,
        };
    }
}

sealed class GuildSigned : PeriodRecord
{
    public bool IsDone;
}
