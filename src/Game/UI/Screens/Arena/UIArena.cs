using Mosslight.Engine;

/// <summary>The arena: the first three on their stands, the others below, and the ways to opponents, prizes and reports.</summary>
public class UIArena : UIBase
{
    [Bound] Text _text_countdown = null!;
    [Bound] UIRankPlatformItem[] _leaders = [];
    [Bound] CellPool<UIArenaRankItem> _node_rank_template = null!;
    [Bound] UIArenaRankItem _own = null!;
    [Bound] UIArenaReward _ui_reward = null!;
    [Bound] UIArenaReport _ui_report = null!;
    [Bound] UIArenaChallenge _ui_challenge = null!;
    [Bound] SceneObject _red_dot_report = null!;

    static GUserDataArena Arena => GUserData.Instance.DArena;

    protected override void Started()
    {
        foreach (var change in (ReadOnlySpan<EventName>)[GEventKey.E_ARENA_SEASON_STATUS_CHANGE, GEventKey.E_UPDATE_TEAM_POWER])
            Listen(change, () =>
            {
                if (IsSelf) RefreshView();
            });
        Listen(GEventKey.E_ARENA_REPORT_STATUS_CHANGE, () => _red_dot_report.Active = Arena.IsHasNewReport);
    }

    public override void Open(object? value)
    {
        base.Open(value);
        _ui_reward.Object.Active = _ui_report.Object.Active = _ui_challenge.Object.Active = false;
        RefreshView();
        _red_dot_report.Active = Arena.IsHasNewReport;
        LookForReports();
        CancelLater(RefreshTime);
        Every(RefreshTime, 1, 1);
    }

    public override void TimeHasPassed() => LookForReports();

    /// <summary>Asks whether somebody has challenged the player meanwhile.</summary>
    static void LookForReports() => GUserData.Instance.InBackground(static () => Arena.ArenaBattleReportGet(null));

    protected override void DoClose() => CancelLater(RefreshTime);

    protected override void Step()
    {
        if (IsSelf) Arena.RefreshChallengeCd = MathF.Max(0, Arena.RefreshChallengeCd - Runtime.Clock.Delta);
    }

    void RefreshTime()
    {
        if (!Arena.IsHasSeason) return;
        var language = GConfigData.Instance.DLanguage;
        bool isOn = ZRTool.UTCTimeSecondInt() <= Arena.SeasonEndAt;
        string left = ZRTool.TimeTextForActivity(isOn ? Arena.SeasonEndAt : Arena.SettleEndAt);
        _text_countdown.Content = isOn ? language.GetStringFormat("remaining_time", left) : language.GetStringFormat("ui_labelled", language.GetString("settling"), left);
    }

    void RefreshView()
    {
        RefreshTime();
        var ranking = Arena.RankDataList;
        for (int i = 0; i < _leaders.Length; i++)
        {
            if (ranking.Count > i && Arena.TopLeader[i] != 0) _leaders[i].UpdateData(ArenaFighter.NameOf(ranking[i].nickname, ranking[i].isBot), Arena.TopLeader[i]);
            else _leaders[i].Clear();
        }
        int rank = _leaders.Length;
        _node_rank_template.Show([.. ranking.Skip(_leaders.Length)], (row, entry) => row.SetData(++rank, entry));
        if (Arena.MyRankData is { } mine) _own.SetData(Arena.MyRank, mine);
    }

    /// <param name="index">The place in the ranking, from 0.</param>
    void OnItemClick(int index)
    {
        if (Arena.RankDataList.ElementAtOrDefault(index) is { } entry) ArenaFighter.Visit(entry.userID, entry.isBot);
    }

    void OnRewardBtnClick() => _ui_reward.Show();
    void OnReportBtnClick() => Arena.ArenaBattleReportGet(reports =>
    {
        if (this.Alive()) _ui_report.Show(reports);
    });
    void OnChallengeBtnClick() => Arena.ArenaOpponentListGet(true, opponents =>
    {
        if (this.Alive()) _ui_challenge.Show(opponents);
    });
    void OnTeamBtnClick() => UIManager.Instance.OpenUI(UIManager.UIName.HeroTeam, UserData.TeamType.Arena, UIManager.UIOpenMode.Add);
}
