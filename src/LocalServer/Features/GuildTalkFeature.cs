using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// Works out every few seconds what simulated neighbours have done in guilds, so that news of it arrives soon. Now and then one of them, a member of
/// the player's guild, says something in the chat. A player without a guild hears the largest one.
/// </summary>
sealed class GuildTalkFeature : Feature
{
    const int Rhythm = 10, Silence = 400;

    public override void AfterAnswer(Call call)
    {
        var pulse = call.Shared<GuildPulse>();
        long now = call.Clock.Seconds;
        if (now - pulse.Last is >= 0 and < Rhythm) return;
        pulse.Last = now;
        var guilds = GuildFeature.All(call);
        var guild = guilds.Of(call.Player.Id);
        if (guild == null && ChatFeature.IsSilent(call, Silence)) guild = guilds.All.Values.MaxBy(guild => guild.Members.Count);
        if (guild == null || now - guild.Spoke is >= 0 and < Silence) return;

        guild.Spoke = now;
        var speakers = guild.Members.Keys.Where(Person.IsInCrowd).Select(id => Person.Find(call, id)!)
            .Where(person => person.IsOnline).ToList();
        var lines = call.Content.GuildTalk;
        if (speakers.Count == 0 || lines.Count == 0) return;
        var speaker = speakers[call.Random.Next(speakers.Count)];
        var fresh = lines.Except(ChatFeature.Latest(call, lines.Count / 2)).ToList();
        ChatFeature.Say(call, speaker, fresh[call.Random.Next(fresh.Count)]);
    }
}

/// <summary>When the guilds of a game server were last brought up to date, in seconds since 1970.</summary>
sealed class GuildPulse
{
    public long Last;
}
