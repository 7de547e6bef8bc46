using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Shows the flags and ranks of guilds, with buttons that change the flags and hurt the guilds' boss.</summary>
public sealed class GalleryGuild : GameBehaviour
{
    const int Weakest = 20_000, Hardest = 90_000;

    [Bound] GuildFlag[] flags = [];

    /// <summary>The labels for the ranks of president, vice president and member.</summary>
    [Bound] GuildRankTag[] ranks = [];

    int turn;

    protected override void Started()
    {
        OnTurn();
        UserData.GuildJob[] jobs = [UserData.GuildJob.President, UserData.GuildJob.VicePresident, UserData.GuildJob.Menber];
        for (int i = 0; i < ranks.Length; i++) ranks[i].Show((int)jobs[i]);
    }

    void OnTurn()
    {
        for (int i = 0; i < flags.Length; i++) flags[i].Show(i, (i + turn) % flags.Length);
        turn++;
    }

    void OnHit() => Post(GEventKey.E_BOSS_DAMAGE_COUNT, new GameActor.ActorTypeAndDamage
    {
        ActorType = GameActor.Type.MONSTER, Damage = Runtime.Clock.Random.Next(Weakest, Hardest),
    });
}
