using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>Finding, founding, joining and leaving guilds, and their halls.</summary>
sealed class GuildFeature : Feature
{
    // Guilds of neighbours, one for each way to join.
    static readonly (string Name, JoinMethod Method, int Level)[] founded =
    [
        ("Lantern Bearers", JoinMethod.AtOnce, 1), ("The Warm Mug", JoinMethod.ByApplication, 1),
        ("Owl Watch", JoinMethod.AtOnce, 40), ("Bell Ringers", JoinMethod.Closed, 1),
    ];

    [Answers(Action.GetGuildList)]
    static Response.GetGuildList List(Call call, Request.GetGuildList request)
    {
        var page = Math.Clamp(request.limit, 1, 100);
        var guilds = All(call).All.Values
            .Where(guild => guild.Name.Contains(request.name, StringComparison.OrdinalIgnoreCase))
            .Where(guild => !request.filter || guild.JoinMethod != JoinMethod.Closed && guild.JoinLevel <= call.Level.Lv
                && !IsFull(call, guild));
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
        var name = request.name.Trim();
        if (name.Length is 0 or > 20 || !Enum.IsDefined((JoinMethod)request.joinMethod)) throw new GameRefusal("invalid_input");
        if (guilds.Of(call.Player.Id) != null) throw new GameRefusal("not_enough_conditions");
        if (guilds.All.Values.Any(guild => guild.Name.Equals(name, StringComparison.OrdinalIgnoreCase)))
            throw new GameRefusal("name_taken");
        foreach (var price in call.Tables.Parameter.CreateGuildCostItem) call.Ledger.Pay(price.ID, price.Value);

        var guild = new Guild
        {
            Id = ++guilds.LastId, Name = name, Text = request.desc, Emblem = request.emblem, Flag = request.flag,
            JoinMethod = (JoinMethod)request.joinMethod, JoinLevel = request.joinLv,
            Members = { [call.Player.Id] = new GuildMember { Role = GuildRole.President } },
        };
        guilds.All.Add(guild.Id, guild);
        return new Response.GuildCreate { data = Describe(call, guild) };
    }

    [Answers(Action.GuildJoin)]
    static void Join(Call call, Request.GuildJoin request)
    {
        var guilds = All(call);
        if (!guilds.All.TryGetValue(request.id, out var guild) || guilds.Of(call.Player.Id) != null)
            throw new GameRefusal("data_error");
        if (guild.JoinMethod == JoinMethod.Closed || guild.JoinLevel > call.Level.Lv || IsFull(call, guild))
            throw new GameRefusal("not_enough_conditions");
        if (guild.JoinMethod == JoinMethod.AtOnce) Add(call, guild, call.Player.Id);
        // Neighbours let everybody in, after a moment's thought.
        else if (President(guild) is { } president && Person.Find(call, president) is { IsNeighbour: true })
            Add(call, guild, call.Player.Id, seconds: 3);
        else
        {
            guild.Applicants.Add(call.Player.Id);
            var self = Person.Self(call);
            foreach (var officer in Officers(guild))
                call.Push(officer, Action.GuildMembershipApplyReceive,
                    new Response.GuildMembershipApplyReceive { guildID = guild.Id, data = Applicant(self) });
        }
    }

    [Answers(Action.GuildCancelApply)]
    static void Withdraw(Call call, Request.GuildCancelApply request)
    {
        if (All(call).All.TryGetValue(request.id, out var guild)) guild.Applicants.Remove(call.Player.Id);
    }

    [Answers(Action.GuildEnterHall)]
    static Response.GuildEnterHall Enter(Call call)
    {
        var guild = Own(call);
        return new Response.GuildEnterHall
        {
            guildInfo = Describe(call, guild),
            canSign = !call.Player.Today<GuildSigned>().IsDone,
            memberList = [.. guild.Members.Keys.Select(id => Member(call, guild, id)).OfType<Response.GuildMemberInfo>()
                .OrderBy(member => member.role).ThenByDescending(member => member.onlineStatus)],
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
        member.Contribution += parameter.GuildSignContribute;
        guild.Contribution += parameter.GuildSignContribute;
        guild.Experience += parameter.GuildSignExp;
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
        foreach (var member in guild.Members.Keys)
            call.Push(member, Action.GuildDisbandReceive, new Response.GuildDisbandReceive { guildID = guild.Id });
    }

    public override void Fill(Response.GameDataGet data, Call call) =>
        data.GuildInfo = All(call).Of(call.Player.Id) is { } guild ? Describe(call, guild) : new Response.GuildInfo();

    internal static Guilds All(Call call)
    {
        var guilds = call.Shared<Guilds>();
        if (guilds.LastId > 0) return guilds;
        var neighbours = Person.Neighbours(call).ToList();
        for (var i = 0; i < founded.Length; i++)
        {
            var guild = new Guild
            {
                Id = ++guilds.LastId, Name = founded[i].Name, JoinMethod = founded[i].Method, JoinLevel = founded[i].Level,
                Emblem = i + 1, Flag = i + 1, Experience = 500 * i,
            };
            foreach (var neighbour in neighbours.Where(person => person.Place % founded.Length == i))
                guild.Members.Add(neighbour.Id, new GuildMember
                {
                    Role = guild.Members.Count == 0 ? GuildRole.President : GuildRole.Member,
                });
            guilds.All.Add(guild.Id, guild);
        }
        return guilds;
    }

    internal static Guild Own(Call call) => All(call).Of(call.Player.Id) ?? throw new GameRefusal("not_enough_conditions");

    internal static void Add(Call call, Guild guild, long player, int seconds = 0)
    {
        guild.Members.Add(player, new GuildMember());
        foreach (var other in All(call).All.Values) other.Applicants.Remove(player);
        // The new member learns of it wherever they are; the join itself means something only to those who look at guilds.
        if (Person.Find(call, player) is { } person)
            call.Push(player, Action.GuildMembershipApplyReceive,
                new Response.GuildMembershipApplyReceive { guildID = guild.Id, data = Applicant(person) }, seconds);
        var push = new Response.GuildMemberJoinReceive { guildID = guild.Id, list = [Member(call, guild, player)!] };
        foreach (var member in guild.Members.Keys) call.Push(member, Action.GuildMemberJoinReceive, push, seconds);
    }

    internal static void Remove(Call call, Guild guild, long player)
    {
        var push = new Response.GuildMemberQuitReceive
        {
            guildID = guild.Id,
            userID = (int)player,
            guildContribution = guild.Contribution,
        };
        foreach (var member in guild.Members.Keys) call.Push(member, Action.GuildMemberQuitReceive, push);
        guild.Members.Remove(player);
        if (guild.Members.Count == 0) All(call).All.Remove(guild.Id);
        // A guild is never without a president: the most faithful member follows.
        else if (President(guild) == null)
            guild.Members.OrderBy(member => member.Value.Role)
                .ThenByDescending(member => member.Value.Contribution).First().Value.Role = GuildRole.President;
    }

    internal static bool IsFull(Call call, Guild guild) => guild.Members.Count >= LevelOf(call, guild).Num;

    internal static DataGuildItem LevelOf(Call call, Guild guild) =>
        call.Tables.Rows<DataGuildItem>().LastOrDefault(row => row.Exp <= guild.Experience) ?? new DataGuildItem { Lv = 1,
            Num = 20 };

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

    static Response.GuildMemberInfo? Member(Call call, Guild guild, long id) =>
        Person.Find(call, id) is not { } person ? null : new()
    {
        uid = (int)id, nickname = person.Name, avatar = person.Avatar, level = person.Level, role = (int)guild.Members[id].Role,
        contribution = guild.Members[id].Contribution, onlineStatus = person.IsOnline,
    };

    static IEnumerable<long> Officers(Guild guild) =>
        guild.Members.Where(member => member.Value.Role != GuildRole.Member).Select(member => member.Key);

    static long? President(Guild guild) =>
        guild.Members.Where(member => member.Value.Role == GuildRole.President)
            .Select(member => (long?)member.Key).FirstOrDefault();
}

sealed class GuildSigned : PeriodRecord
{
    public bool IsDone;
}
