using Mosslight.Engine;

/// <summary>A player's place in the ranking of the trial.</summary>
public class HeroSellTrialRankItemUI : Component
{
    /// <summary>The medals of the first places.</summary>
    [Bound] SceneObject[] _node_ranks = [];
    [Bound] Text _text_rank = null!, _name = null!, _lv = null!, _rank_damage = null!;
    [Bound] Text? _rank_power;
    [Bound] UIImageAdjust _icon = null!;

    public void UpdataData(Response.ActivityHeroTrialRank player, int place)
    {
        for (int i = 0; i < _node_ranks.Length; i++) _node_ranks[i].Active = place == i + 1;
        _text_rank.Content = place is >= 1 and <= RankText.Medals ? "" : RankText.Place(place);
        _icon.ShowFace(player.avatar);
        _name.Content = ArenaFighter.NameOf(player.nickname, isBot: false);
        _lv.Content = PlayerWords.Level(player.level);
        if (_rank_power != null) _rank_power.Content = player.teamPower.Grouped();
        _rank_damage.Content = player.damage.Grouped();
    }
}
