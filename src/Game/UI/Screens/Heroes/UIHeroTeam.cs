using Mosslight.Engine;
using Team = UserData.TeamType;
using Window = UIManager.UIName;

/// <summary>The window in which the player chooses a team for the world map or for a kind of battle. Most battles can begin from here.</summary>
public class UIHeroTeam : UIBase
{
    /// <summary>Passed to the window when the player wants to fight but has no team yet. From here he can begin the fight.</summary>
    public sealed record Challenge(Team Team, System.Action Begin);

    [Bound] UIHeroItemArea _hero_area = null!;
    [Bound] UIHeroSeatCon _seat_con = null!;
    [Bound] SceneObject _node_battle = null!;
    [Bound] Text _text_power = null!;
    [Bound] Text _text_team_num = null!;

    /// <summary>Tells why no other hero can join.</summary>
    [Bound] SceneObject _node_full = null!;
    [Bound] SceneObject _node_btn_leader = null!;

    /// <summary>Tells that a tap on a hero makes him the leader.</summary>
    [Bound] SceneObject _node_leader_mask = null!;
    [Bound] SceneObject _ui_nav = null!;
    [Bound] Text _text_tips = null!;
    [Bound] SceneObject[] _red_dot_list = [];

    /// <summary>The button that fills the empty seats.</summary>
    [Bound] SceneObject _btn_fill = null!;
    [Bound] SceneObject _btn_close = null!;

    Team _team_type;
    Challenge? challenge;

    /// <summary>Whether a tap on a hero of the team makes him the leader.</summary>
    public bool IsInLeader { get; private set; }

    static GUserData Player => GUserData.Instance;
    static GUserDataHero Heroes => Player.DHero;

    protected override void Started()
    {
        Listen(GEventKey.E_ONE_CLICK_DEPLOYMENT_REFRESH, RefreshIfOpen);
        Listen(GEventKey.E_HERO_MORE_SUIT_JOIN_TEAM, ShowRedDots);
    }

    public override void Open(object? value)
    {
        base.Open(value);
        challenge = value as Challenge;
        _team_type = challenge?.Team ?? (value is Team team ? team : Team.World);
        _ui_nav.Active = _node_btn_leader.Active = _team_type == Team.World;
        _node_battle.Active = challenge != null || _team_type is not (Team.World or Team.GuildTrial or Team.Arena);
        _text_tips.Content = _team_type switch
        {
            Team.Tower_Strength => Text("tower_type_strength_team"),
            Team.Tower_Agility => Text("tower_type_agility_team"),
            Team.Tower_Intelligence => Text("tower_type_intelligence_team"),
            _ => "",
        };
        SetInLeader(false);
        RefreshUI();
    }

    protected override void DoClose()
    {
        SetInLeader(false);
        // The arena's ranking is open behind this window. How strong the neighbours in it are depends on the player's team.
        if (_team_type == Team.Arena) Player.InBackground(static () => Player.DArena.ArenaEnterDataGet(null));
    }

    void RefreshIfOpen()
    {
        if (IsSelf) RefreshUI();
    }

    public void RefreshUI()
    {
        _hero_area.ActionItemClick = ClickHeroItem;
        _hero_area.UpdateItems(_team_type, HeroRoster.ByPower(_team_type));
        foreach (var card in _hero_area.Items) card.ShowPower();
        _seat_con.ActionClick = OnClickSeat;
        _seat_con.InitData(_team_type);
        ShowNumbers();
        ShowRedDots();
    }

    void ShowNumbers()
    {
        foreach (var card in _hero_area.Items) card.UpdateState();
        int members = Heroes.TeamHeroNumber(_team_type), most = Heroes.TeamHeroMax(_team_type);
        _text_team_num.Content = ZRString.Format("{0}/{1}", members, most);
        _node_full.Active = members >= most && _hero_area.Items.Length > members;
        _text_power.Content = Heroes.TeamPowerNumber(_team_type, is_sync_server: true).Grouped();
        _btn_fill.Active = Newcomers().Count > 0;
    }

    /// <summary>The strongest heroes outside the team, as many as there are empty seats.</summary>
    List<UIHeroItem> Newcomers()
    {
        var waiting = new List<UIHeroItem>();
        foreach (var card in _hero_area.Items)
            if (!Heroes.IsTeamHero(_team_type, card.ID)) waiting.Add(card);
        return [.. waiting.Take(Heroes.TeamHeroMax(_team_type) - Heroes.TeamHeroNumber(_team_type))];
    }

    void ShowRedDots()
    {
        bool isBetter = _team_type == Team.World && FeatureAccess.IsUnlock(DataUnlockInfoID.HeroTeam) && Heroes.IsCanJoinTeamMoreSuit();
        foreach (var dot in _red_dot_list) dot.Active = isBetter;
    }

    /// <summary>Takes a hero into the team, or out of it.</summary>
    public void ClickHeroItem(UIHeroItem card)
    {
        int hero = card.ID;
        if (IsInLeader && Heroes.IsTeamHero(_team_type, hero)) ChangeLeader(hero);
        else if (Heroes.IsTeamHero(_team_type, hero)) Leave(hero);
        else
        {
            var team = _team_type;
            Heroes.JoinTeam(team, hero, () => Changed(team, _seat_con.NewTeamHero, hero));
        }
    }

    /// <summary>Shows who has joined or left a team, unless the window shows another team by now.</summary>
    void Changed(Team team, Action<int> change, int hero)
    {
        if (team != _team_type) return;
        change(hero);
        ShowNumbers();
    }

    void OnClickSeat(int hero)
    {
        if (IsInLeader) ChangeLeader(hero);
        else Leave(hero);
    }

    void Leave(int hero)
    {
        if (Heroes.TeamHeroNumber(_team_type) < 2)
        {
            PlayerTip.Show("hero_empty_error");
            return;
        }
        if (_team_type == Team.World && Player.Data.TeamLeader == hero)
        {
            // Another hero has to lead before the leader may go.
            int next = Heroes.TeamInfo(_team_type).Team.Where(other => other != hero).MaxBy(GConfigData.Instance.DHero.HeroPower);
            Player.DPlayer.SetTeamLeader(next, () => DoLeave(Team.World, hero));
        }
        else DoLeave(_team_type, hero);
    }

    void DoLeave(Team team, int hero) => Heroes.LeaveTeam(team, hero, () => Changed(team, _seat_con.HeroLeaveTeam, hero));

    void ChangeLeader(int hero)
    {
        if (hero != Player.Data.TeamLeader) Player.DPlayer.SetTeamLeader(hero, () => SetInLeader(false));
    }

    void OnClickTeamLeaderChange() => SetInLeader(!IsInLeader);

    void SetInLeader(bool isOn)
    {
        IsInLeader = isOn;
        _node_leader_mask.Active = isOn;
        _seat_con.SetInLeaderChange(isOn);
    }

    /// <summary>Fills the empty seats with the strongest heroes left. Whoever sits already stays.</summary>
    void OnClickTeamOn()
    {
        foreach (var card in Newcomers()) ClickHeroItem(card);
    }

    /// <summary>Replaces the shown team by the player's strongest heroes. On the world map the very strongest leads it.</summary>
    void OneClickDeploymentWorld()
    {
        var best = HeroRoster.ByPower(_team_type).Take(Heroes.TeamHeroMax(_team_type)).ToList();
        if (best.Count > 0) Heroes.OneClickDeployment(new() { memberList = best, leaderId = best[0], teamType = (int)_team_type });
    }

    void OnClickBattle()
    {
        if (Heroes.TeamHeroNumber(_team_type) == 0)
        {
            PlayerTip.Show("hero_team_empty_tips");
            return;
        }
        if (challenge != null)
        {
            OnClickClose();
            challenge.Begin();
            return;
        }
        var (scene, dungeon) = _team_type switch
        {
            Team.Tower_Trial or Team.Tower_Strength or Team.Tower_Agility or Team.Tower_Intelligence =>
                (GSceneManager.SceneDungeonTower, $"tower_type_{(int)_team_type}"),
            Team.GoddessDefense => (GSceneManager.SceneGoddessDefense, Player.CurrentDungeonName),
            Team.AfissureAbyss => (GSceneManager.SceneDungeonAbyss, "abyss"),
            Team.ActivityTrial => (GSceneManager.ActivityTrialScene, "activity_trial"),
            _ => (null, null),
        };
        if (scene == null) return;
        (Player.CurrentTeamType, Player.CurrentDungeonName) = (_team_type, dungeon);
        GSceneManager.Instance.LoadSceneAsync(scene);
    }

    void OnClickHeroList() => UIManager.Instance.SwitchUI(this, Window.Hero);

    public override void OnClickClose()
    {
        UIManager.Instance.CloseUI(Window.Hero);
        base.OnClickClose();
    }

    /// <summary>The card of the first hero outside the team, or else the button that closes the window: guides point at it.</summary>
    public SceneObject GetCanUpTeam()
    {
        SceneObject? target = null;
        foreach (var card in _hero_area.Items)
            if (!Heroes.IsTeamHero(_team_type, card.ID)) target ??= card.Object;
        target ??= _btn_close;
        UIBootScreenBtn.Mark(target, GEventKey.E_GUIDE_BTN_HERO_JOIN_TEAM);
        return target;
    }

    static string Text(string key) => GConfigData.Instance.DLanguage.GetString(key);
}
