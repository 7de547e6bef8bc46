using System.Globalization;
using Mosslight.Engine;

/// <summary>All players by their best damage in the trial, and the way to the prizes.</summary>
public class HeroSellTrialRankUI : GameBehaviour
{
    const int TrialId = (int)GUserDataActivity.ActivityIdEnum.HeroTrial;

    [Bound] UIRankPlatformItem[] _platform_ranks = [];
    [Bound] CellPool<HeroSellTrialRankItemUI> _node_rank_template = null!;
    [Bound] ScrollView _node_rank_view = null!;
    [Bound] HeroSellTrialRankItemUI _node_rank_mine = null!;

    Response.ActivityHeroTrialRank? mine;

    static GUserData Player => GUserData.Instance;
    static GUserDataActivityHeroSellTrial Trial => Player.DActivity.HeroSellTrialCon;

    public void Show() => Trial.ActivityHeroTrialRankListGet(TrialId, reply =>
    {
        if (!this.Alive() || !Object.Parent!.ActiveInTree) return;
        CreateRank(reply.list ?? [], reply.myRank);
        Object.Appear();
    });

    void Hide() => Object.Vanish();

    void CreateRank(List<Response.ActivityHeroTrialRank> players, Response.ActivityHeroTrialRank? mine)
    {
        int stands = _platform_ranks.Length;
        for (int i = 0; i < stands; i++)
        {
            if (i < players.Count && int.TryParse(players[i].avatar, CultureInfo.InvariantCulture, out int hero))
                _platform_ranks[i].UpdateData(PlayerWords.Plain(players[i].nickname), hero);
            else _platform_ranks[i].Clear();
        }
        _node_rank_template.Show(Math.Max(0, players.Count - stands));
        for (int i = 0; i < _node_rank_template.Count; i++)
            _node_rank_template[i].UpdataData(players[stands + i], players[stands + i].rank);
        _node_rank_view.VerticalPosition = 1;

        this.mine = mine;
        _node_rank_mine.Object.Active = mine != null;
        if (mine != null) _node_rank_mine.UpdataData(mine, mine.rank);
    }

    void OnClickReward()
    {
        var info = new UIRankReward.OpenInfo { Type = DataRankType.LimitActivityTrial };
        if (mine != null)
            info.SelfRankData = new()
            {
                Uid = mine.userID, ScreenName = mine.nickname, Avatar = mine.avatar, Leader = Player.Data.TeamLeader, Rank = mine.rank,
                Score = Trial.HeroTrialEnterData?.myDamage ?? 0,
            };
        if (Trial.TryGetConfigInfo(TrialId, out var trial))
            info.RankRewardConfigList = trial.rankReward.ConvertAll(static band => new DataRankRewardItem
            {
                Type = DataRankType.LimitActivityTrial, Rank = [.. band.rank], Reward = [.. UserData.Item.FromNetList(band.reward)],
            });
        UIManager.Instance.OpenUI(UIManager.UIName.RankReward, info, UIManager.UIOpenMode.Add);
    }
}
