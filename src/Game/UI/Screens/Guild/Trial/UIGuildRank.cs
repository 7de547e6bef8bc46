using Mosslight.Engine;

/// <summary>The guilds by the damage that their members have done to the boss, and what each place earns.</summary>
public class UIGuildRank : UIBase
{
    [Bound] Toggle _tab_rank = null!;
    [Bound] SceneObject _rank_page = null!, _rank_reward_page = null!;
    [Bound] UIRankPlatformItem[] _platform_ranks = [];
    [Bound] CellPool<GuildTrialMainRankItemUI> _rank_list = null!;
    [Bound] GuildTrialMainRankItemUI _rank_self_item = null!;
    [Bound] CellPool<UIRankRewardItem> _rank_reward_list = null!;

    static GUserDataGuildTrial Trial => GUserData.Instance.DGuildTrial;

    public override void Open(object? value)
    {
        base.Open(value);
        _tab_rank.IsOn = true;
        OnNavSwitch(isRanking: true);
        Show([]);
        Ask();
    }

    public override void TimeHasPassed() => Ask();

    void Ask() => Trial.GuildBossChallengeRankListGet(guilds =>
    {
        if (this.Alive()) Show(guilds);
    });

    void OnRanking(bool isOn) => OnNavSwitch(isOn);

    void OnNavSwitch(bool isRanking)
    {
        _rank_page.Active = isRanking;
        _rank_reward_page.Active = !isRanking;
    }

    void Show(List<Response.GuildBossChallengeRank> guilds)
    {
        int stands = _platform_ranks.Length;
        for (int i = 0; i < stands; i++)
        {
            if (i < guilds.Count) _platform_ranks[i].UpdateDataGuild(guilds[i]);
            else _platform_ranks[i].Clear();
        }
        _rank_list.Show(Math.Max(0, guilds.Count - stands));
        for (int i = 0; i < _rank_list.Count; i++) _rank_list[i].UpdateData(stands + i + 1, guilds[stands + i]);

        _rank_self_item.Object.Active = Trial.MyRankData != null;
        if (Trial.MyRankData is { } own) _rank_self_item.UpdateData(Trial.MyRank, own);
        _rank_reward_list.Show(GConfigData.Instance.DRankReward.Info(DataRankType.GuildTrial) ?? [],
            static (row, band) => row.UpdateData(band, Trial.MyRank));
    }

    /// <summary>Leads back to the main window of the guild, if the player is in its hall.</summary>
    public override void OnClickClose()
    {
        base.OnClickClose();
        if (!GSceneManager.Instance.IsCurrentScene(GSceneManager.GuildScene)) return;
        UIManager.Instance.BackMain();
        UIManager.Instance.OpenUI(UIManager.UIName.Guild);
    }
}
