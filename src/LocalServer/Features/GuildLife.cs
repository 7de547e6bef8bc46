using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// What simulated neighbours do in guilds: they sign in, ask to join, answer requests, and promote diligent players. No timer runs for it: with each
/// look at the guilds, all that has happened since the last one is worked out.
/// </summary>
static class GuildLife
{
    const int Day = GameClock.SecondsADay;

    // Seconds until the first neighbour asks to join a new guild. The pauses after that double, up to the longest one.
    const int FirstKnock = 30, LongestPause = Day / 3, MostWaiting = 6;
    const int Deliberation = 20;

    // How many sign-ins make a player vice president of a guild that a neighbour leads.
    const int Diligence = 3;

    public static void CatchUp(Call call, Guilds guilds)
    {
        Found(call, guilds);
        ForgetDeleted(call, guilds);
        long now = call.Clock.Seconds;
        long since = guilds.LivedUntil.IsSet ? now - call.Clock.Since(guilds.LivedUntil) : now;
        guilds.LivedUntil.Restart(now);
        if (since == now) return;
        foreach (var guild in guilds.All.Values.ToList())
        {
            foreach (var (id, member) in guild.Members)
                if (DaysOf(id, since, now) is > 0 and var days) GuildFeature.CountSignIns(call, guild, member, days);
            if (Person.IsInCrowd(guild.PresidentId())) Lead(call, guild, now);
            else Knock(call, guilds, guild, since, now);
        }
    }

    /// <summary>
    /// How many times a simulated neighbour has come to the guild between two moments, in seconds since 1970. Each comes once a day.
    /// </summary>
    public static int DaysOf(long id, long since, long until)
    {
        if (!Person.IsInCrowd(id)) return 0;
        long hour = id * 7919 % Day;
        return (int)((until - hour) / Day - (since - hour) / Day);
    }

    /// <summary>Founds the guilds that exist before the first player comes.</summary>
    static void Found(Call call, Guilds guilds)
    {
        if (guilds.LastId > 0)
        {
            // Older player files hold these names in English only.
            for (int i = 0; i < call.Content.Guilds.Count; i++)
                if (guilds.All.TryGetValue(i + 1, out var founded)) founded.Name = call.Content.Guilds[i].Name;
            return;
        }
        // Members are picked in strides, so that each guild gets strong and weak ones. The stride shares no divisor with the size
        // of the crowd, so that nobody is picked twice.
        const int stride = 41;
        int next = 0;
        foreach (var founded in call.Content.Guilds)
        {
            var guild = new Guild
            {
                Id = ++guilds.LastId, Name = founded.Name, Text = founded.Text, Emblem = founded.Emblem, Flag = founded.Flag,
                JoinMethod = founded.JoinMethod, JoinLevel = founded.JoinLevel, Experience = founded.Experience,
            };
            for (int place = 0; place < founded.Members; place++)
            {
                var member = new GuildMember
                {
                    Role = place == 0 ? GuildRole.President : place < 3 && founded.Members > 8 ? GuildRole.VicePresident : GuildRole.Member,
                    Contribution = founded.Experience * 3 * (founded.Members - place) / (founded.Members * (founded.Members + 1)),
                };
                guild.Members.Add(Person.IdInCrowd(next++ * stride % Person.CrowdCount), member);
                guild.Contribution += member.Contribution;
            }
            guilds.All.Add(guild.Id, guild);
        }
    }

    /// <summary>Removes players who have deleted their account from the members and requests of all guilds.</summary>
    static void ForgetDeleted(Call call, Guilds guilds)
    {
        foreach (var guild in guilds.All.Values.ToList())
        {
            guild.Applicants.RemoveWhere(id => IsDeleted(call, id));
            foreach (long id in guild.Members.Keys.Where(id => IsDeleted(call, id)).ToList()) GuildFeature.Remove(call, guild, id);
        }
    }

    static bool IsDeleted(Call call, long id) => !Person.IsInCrowd(id) && call.Find(id) == null;

    /// <summary>What a simulated neighbour does as president of a guild: decides on requests, and makes diligent players vice president.</summary>
    static void Lead(Call call, Guild guild, long now)
    {
        if (guild.Applicants.Count == 0) guild.Decides = 0;
        else if (guild.Decides == 0) guild.Decides = now + Deliberation;
        else if (guild.Decides <= now || guild.Decides > now + Deliberation) // the clock may have been wrong
            foreach (long applicant in guild.Applicants.ToList()) GuildOfficeFeature.TryAccept(call, guild, applicant);

        int merit = call.Tables.Parameter.GuildSignContribute * Diligence;
        foreach (var (id, member) in guild.Members.ToList())
            if (!Person.IsInCrowd(id) && member.Role == GuildRole.Member && member.Contribution >= merit
                && GuildOfficeFeature.HasFreeOffice(call, guild))
                GuildFeature.SetRole(call, guild, id, GuildRole.VicePresident);
    }

    /// <summary>Lets simulated neighbours without a guild ask to join one that a player leads.</summary>
    static void Knock(Call call, Guilds guilds, Guild guild, long since, long now)
    {
        if (guild.NextKnock == 0) guild.NextKnock = since + FirstKnock;
        guild.NextKnock = Math.Clamp(guild.NextKnock, since, now + LongestPause); // the clock may have been wrong
        while (guild.NextKnock <= now)
        {
            guild.NextKnock += Math.Min(LongestPause, (long)FirstKnock << Math.Min(guild.Knocks, 20));
            guild.Knocks++;
            if (guild.JoinMethod == JoinMethod.Closed || GuildFeature.IsFull(call, guild) || guild.Applicants.Count >= MostWaiting
                || FindLonely(call, guilds, guild) is not { } person)
                continue;
            if (guild.JoinMethod == JoinMethod.AtOnce) GuildFeature.Add(call, guild, person.Id);
            else GuildFeature.Apply(call, guild, person);
        }
    }

    static Person? FindLonely(Call call, Guilds guilds, Guild guild)
    {
        // Each search begins further on in the crowd, so that a neighbour who was refused does not ask again at once.
        int first = guild.Id * 53 + guild.Knocks * 7;
        for (int i = 0; i < Person.CrowdCount; i++)
        {
            long id = Person.IdInCrowd((first + i) % Person.CrowdCount);
            if (guilds.Of(id) == null && !guild.Applicants.Contains(id) && Person.Find(call, id) is { } person
                && person.Level >= guild.JoinLevel)
                return person;
        }
        return null;
    }
}
