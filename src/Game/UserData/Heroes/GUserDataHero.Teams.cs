// The player's teams, one for each place where heroes fight, and their power.
public partial class GUserDataHero
{
    readonly Dictionary<UserData.TeamType, UserData.TeamData> _dic_team_datas = [];
    readonly List<int> powers = [];

    /// <summary>Raised when the whole team on the world map has been replaced at once, so that the heroes there follow.</summary>
    public event Action<UserData.TeamType>? TeamReplaced;

    /// <summary>The power of the team on the world map.</summary>
    public int TeamPower { get; private set; }

    /// <summary>
    /// Whether the strongest heroes would make a stronger team for the world map, as <see cref="IsCanJoinTeamMoreSuit"/> has last found.
    /// </summary>
    public bool IsHaveMoreSuitableTeam { get; private set; }

    public UserData.TeamData TeamInfo(UserData.TeamType type) => _dic_team_datas[type];
    public bool IsTeamHero(UserData.TeamType type, int id) => TeamInfo(type).Team.Contains(id);
    public bool IsHeroInTeam(UserData.TeamType type, int id) => IsTeamHero(type, id);
    public int TeamHeroNumber(UserData.TeamType type) => TeamInfo(type).Team.Count;
    public int TeamHeroMax(UserData.TeamType type) => TeamInfo(type).TeamMax;

    /// <summary>Whether the team has a free place and the player has a hero who could take it.</summary>
    public bool IsTeamSeat(UserData.TeamType type) => TeamHeroNumber(type) < Math.Min(TeamHeroMax(type), UserHeroNumber());

    public void AddTeamMember(UserData.TeamType type, int id) => TeamInfo(type).Team.Add(id);
    public void DeleteTeamMember(UserData.TeamType type, int id) => TeamInfo(type).Team.Remove(id);

    /// <summary>Works out how many heroes each team may have.</summary>
    public void TeamMaxUpdate()
    {
        var parameter = Config.DParameter;
        foreach (var (type, team) in _dic_team_datas)
            team.TeamMax = type switch
            {
                UserData.TeamType.GoddessDefense => parameter.Data.GoddessDefenseTeamNumber,
                UserData.TeamType.Guid => parameter.GuideTeamNumber,
                _ => parameter.TeamNumber,
            };
    }

    /// <summary>Works out a team's power.</summary>
    /// <param name="is_sync_server">
    /// Whether to tell the server, which shows the power to other players, and raises the goddess's statue only for a team that is strong enough.
    /// </param>
    public int TeamPowerNumber(UserData.TeamType type, bool is_sync_server)
    {
        int sum = 0;
        foreach (int hero in TeamInfo(type).Team) sum += Config.DHero.HeroPower(hero);
        if (type == UserData.TeamType.World) TeamPower = sum;
        if (type == UserData.TeamType.Arena) Root.DArena.TakeTeamPower(sum);
        Post(GEventKey.E_UPDATE_TEAM_POWER);
        if (is_sync_server) ServerUser.Instance.TeamPowerSet(sum, type, null, null);
        return sum;
    }

    public void TeamPowerCalculate()
    {
        TeamPowerNumber(UserData.TeamType.World, true);
        TeamPowerNumber(UserData.TeamType.Arena, true);
    }

    /// <summary>
    /// Works out the power of the teams anew, and shows the player by how much it
    /// has changed. To be called after whatever may have made heroes stronger.
    /// </summary>
    public void TeamPowerUpdate()
    {
        int old = TeamPower;
        TeamPowerCalculate();
        if (TeamPower == old) return;
        Post(GEventKey.E_UI_TIP_GET, new UITip.GetInfo(DataItemPromptType.PowerUpdate, old, TeamPower));
        Post(GEventKey.E_HERO_MORE_SUIT_JOIN_TEAM);
    }

    /// <summary>Whether the strongest heroes would make a stronger team for the world map than those who are in it.</summary>
    public bool IsCanJoinTeamMoreSuit()
    {
        powers.Clear();
        foreach (int hero in _dic_heros.Keys) powers.Add(Config.DHero.HeroPower(hero));
        powers.Sort();
        int best = 0;
        for (int i = Math.Max(0, powers.Count - TeamHeroMax(UserData.TeamType.World)); i < powers.Count; i++) best += powers[i];
        return IsHaveMoreSuitableTeam = best > TeamPower;
    }

    /// <summary>Adds a hero to a team, unless it is full or he is in it already.</summary>
    public void JoinTeam(UserData.TeamType type, int id, System.Action? ac)
    {
        if (TeamHeroNumber(type) >= TeamHeroMax(type) || IsTeamHero(type, id)) return;
        Ask<Response.TeamJoin>((ok, error) => ServerTeam.Instance.JoinTeam(new() { Type = type, Hero = id }, ok, error), _ =>
        {
            if (!IsTeamHero(type, id)) AddTeamMember(type, id);
            if (type is UserData.TeamType.Guid or UserData.TeamType.World) TeamPowerUpdate();
            ac?.Invoke();
        }, isOverlayFirst: true);
    }

    /// <summary>Adds a hero to a team without telling the server, so that he is gone when the player's data is loaded the next time.</summary>
    public void JoinTeamTemp(UserData.TeamType type, int id, System.Action? ac)
    {
        if (TeamHeroNumber(type) >= TeamHeroMax(type)) return;
        AddTeamMember(type, id);
        if (type == UserData.TeamType.Guid) TeamPowerUpdate();
        ac?.Invoke();
    }

    /// <summary>Takes a hero out of a team. The last one cannot leave.</summary>
    public void LeaveTeam(UserData.TeamType type, int id, System.Action? ac)
    {
        if (TeamHeroNumber(type) < 2 || !IsTeamHero(type, id)) return;
        Ask<Response.TeamLeave>((ok, error) => ServerTeam.Instance.LeaveTeam(new() { Type = type, Hero = id }, ok, error), _ =>
        {
            DeleteTeamMember(type, id);
            if (type != UserData.TeamType.World) return;
            TeamPowerUpdate();
            Post(GEventKey.E_DATA_HERO_LEAVE_TEAM, id);
        }, then: ac);
    }

    /// <summary>Replaces all heroes of a team at once. The player waits for the answer: he could make a hero the leader who is about to go.</summary>
    public void OneClickDeployment(Request.TeamJoinWithOneClick info) => Ask<Response.TeamJoinWithOneClick>(
        (ok, error) => ServerTeam.Instance.TeamJoinWithOneClick(info, ok, error), _ =>
        {
            var type = (UserData.TeamType)info.teamType;
            TeamInfo(type).Team = info.memberList;
            if (type == UserData.TeamType.World)
            {
                Data.TeamLeader = info.leaderId;
                TeamReplaced?.Invoke(type);
                TeamPowerUpdate();
            }
            Post(GEventKey.E_ONE_CLICK_DEPLOYMENT_REFRESH);
            Post(GEventKey.E_HERO_MORE_SUIT_JOIN_TEAM);
        });

    void CreateTeams()
    {
        foreach (var type in Enum.GetValues<UserData.TeamType>()) _dic_team_datas[type] = new UserData.TeamData { Type = type };
    }

    void LoadTeams()
    {
        foreach (var team in Data.TeamDatas) _dic_team_datas[team.Type] = team;
    }

    void ClearTeams()
    {
        foreach (var team in _dic_team_datas.Values) team.Clear();
        TeamPower = 0;
        IsHaveMoreSuitableTeam = false;
    }
}
