/// <summary>The guild's fight against its boss, and the ranking of the guilds by damage.</summary>
public class GUserDataGuildTrial(GUserData root) : GUserDataBase(root)
{
    /// <summary>The best guilds.</summary>
    public List<Response.GuildBossChallengeRank> TopRankList { get; private set; } = [];

    public Response.GuildBossChallengeRank? MyRankData { get; set; }

    /// <summary>The rank of the player's guild.</summary>
    public int MyRank { get; set; }

    /// <summary>The most damage that the player has dealt in one fight this week.</summary>
    public long MyDamage { get; set; }

    /// <summary>The damage dealt so far in the current fight.</summary>
    public long CurrentDamage { get; set; }

    /// <summary>The damage that earns the next box.</summary>
    public long TargetDamage { get; set; }

    /// <summary>The ID of the buff that the boss gets as it is hurt.</summary>
    public int BossBuff { get; set; } = 200;

    public override void DataClear()
    {
        TopRankList = [];
        MyRankData = null;
        MyRank = 0;
        MyDamage = CurrentDamage = TargetDamage = 0;
    }

    public void GuildEnterBossChallenge(System.Action? success) => Ask<Response.GuildEnterBossChallenge>(
        ServerGuild.Instance.GuildEnterBossChallenge, reply =>
        {
            MyDamage = reply.myDamage;
            TopRankList = reply.topRank ?? [];
            success?.Invoke();
        });

    public void GuildBossChallengeRankListGet(Action<List<Response.GuildBossChallengeRank>>? success) =>
        Ask<Response.GuildBossChallengeRankListGet>(ServerGuild.Instance.GuildBossChallengeRankListGet, reply =>
        {
            MyRank = reply.guildRank;
            MyRankData = reply.guild;
            success?.Invoke(reply.list ?? []);
        });

    public void GuildBossChallengeStart(System.Action? success) =>
        Spend<Response.GuildBossChallengeStart>(ServerGuild.Instance.GuildBossChallengeStart, _ => Root.BeginFight(null, success));

    /// <summary>Reports the damage of the fight that has ended and books its rewards.</summary>
    /// <param name="success">Gets the number of boxes and what was in them.</param>
    /// <param name="failed">Called when the report has failed, or when the player has stopped waiting for the answer.</param>
    public void GuildBossChallengeCompleted(Action<int, List<UserData.Item>>? success, System.Action? failed = null)
    {
        long damage = CurrentDamage;
        Conclude<Response.GuildBossChallengeCompleted>((ok, error) => ServerGuild.Instance.GuildBossChallengeCompleted(damage, ok, error), reply =>
        {
            var items = Root.DoReward(reply.rewards ?? []);
            success?.Invoke(reply.boxs, items);
        }, failed);
    }
}
