using Mosslight.Engine;
using Window = UIManager.UIName;

/// <summary>The window that leads to the guild's boss: who he is, what his boxes hold, and the guilds that have hurt him most.</summary>
public class GuildTrialUI : UIBase
{
    const int BestGuilds = 3;

    [Bound] UIHeroFigure _boss = null!;
    [Bound] Text _boss_name = null!, _self_max_injury = null!, _next_box = null!;
    [Bound] CellPool<UIMonsterSkillButton> _skills = null!;
    [Bound] CellPool<GuildTrialMainRankItemUI> _rank_list = null!;
    [Bound] UIRewardNode _drop_list = null!;
    [Bound] SceneObject _explain = null!;

    static GUserData Player => GUserData.Instance;
    static GConfigData Config => GConfigData.Instance;

    public override void Open(object? value)
    {
        base.Open(value);
        _explain.Active = false;
        CreateBoss();
        _drop_list.ShowTip(Rewards());
        RefreshView();
        Ask();
    }

    /// <summary>Asks the server for the damage again, because it starts from 0 every week.</summary>
    public override void TimeHasPassed() => Ask();

    void Ask() => Player.DGuildTrial.GuildEnterBossChallenge(() =>
    {
        if (this.Alive()) RefreshView();
    });

    void RefreshView()
    {
        var trial = Player.DGuildTrial;
        _self_max_injury.Content = Config.DLanguage.GetStringFormat("ui_best_damage", trial.MyDamage.Grouped());
        var next = Config.DGuildTrialBossReward.Data.Values.FirstOrDefault(box => box.Damage > trial.MyDamage);
        _next_box.Content = next == null ? "" : Config.DLanguage.GetStringFormat("ui_next_box_at", next.Damage.Grouped());
        _rank_list.Show(Math.Min(BestGuilds, trial.TopRankList.Count));
        for (int i = 0; i < _rank_list.Count; i++) _rank_list[i].UpdateData(i + 1, trial.TopRankList[i]);
    }

    /// <summary>Shows a boss picked at random, and notes his ID in the player's data for the fight.</summary>
    void CreateBoss()
    {
        int[] bosses = Config.DParameter.Data.GuildTrialBossID;
        int id = bosses[Runtime.Clock.Random.Next(bosses.Length)];
        Player.DPlayer.SetEvent(UserData.EventType.GuideTrialBossID, id);
        var row = Config.DMonster.Info(id);
        _boss.UpdatePuppet(row.PrefabPath);
        _boss_name.Content = row.Name == "" ? "" : Config.DLanguage.GetString(row.Name);
        int[] skills = [.. new[] { row.Skiil1, row.Skiil2 }.Where(static skill => skill != 0)];
        _skills.Show(skills, static (cell, skill) => cell.Init(skill));
    }

    static List<int> Rewards() => [.. Config.DGuildTrialBossReward.Data.Values
        .SelectMany(static box => Config.DDrop.Info(box.Reward).Reward).Select(static item => item.type).Distinct()];

    void OpenGuildRankPage() => UIManager.Instance.OpenUI(Window.GuildTrialRank, mode: UIManager.UIOpenMode.Add);
    void OnTeamBtnClick() => UIManager.Instance.OpenUI(Window.HeroTeam, UserData.TeamType.GuildTrial, UIManager.UIOpenMode.Add);
    void OnClickExplain() => _explain.Appear();
    void OnClickUnderstood() => _explain.Vanish();

    void OnClickChallenge()
    {
        if (Player.DHero.TeamHeroNumber(UserData.TeamType.GuildTrial) == 0)
        {
            UIManager.Instance.OpenUI(Window.HeroTeam, new UIHeroTeam.Challenge(UserData.TeamType.GuildTrial, OnClickChallenge), UIManager.UIOpenMode.Add);
            return;
        }
        Player.DGuildTrial.GuildBossChallengeStart(static () =>
        {
            Player.CurrentDungeonName = "guild_trial";
            Player.CurrentTeamType = UserData.TeamType.GuildTrial;
            GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneGuildTrial);
        });
    }
}
