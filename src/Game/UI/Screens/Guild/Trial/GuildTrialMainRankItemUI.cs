using Mosslight.Engine;

/// <summary>A guild's place in the ranking of the guild trial.</summary>
public class GuildTrialMainRankItemUI : Component
{
    /// <summary>The medals of the first places.</summary>
    [Bound] SceneObject[] _node_ranks = [];
    [Bound] Text _text_rank = null!, _rank_contribution = null!, _name = null!, _lv = null!, _menber = null!;
    [Bound] Image _emble_icon = null!;

    public void UpdateData(int rank, Response.GuildBossChallengeRank guild)
    {
        for (int i = 0; i < _node_ranks.Length; i++) _node_ranks[i].Active = rank == i + 1;
        _text_rank.Content = rank is >= 1 and <= RankText.Medals ? "" : RankText.Place(rank);
        _rank_contribution.Content = guild.damage.Grouped();
        _emble_icon.Sprite = GuildFlag.EmblemIcon(guild.emblem);
        _name.Content = PlayerWords.Plain(guild.name);
        _lv.Content = PlayerWords.Level(guild.level);
        _menber.Content = FormattableString.Invariant($"{guild.memberNum}/{guild.memberMax}");
    }
}
