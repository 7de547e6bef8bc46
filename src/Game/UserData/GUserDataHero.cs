using System.Diagnostics.CodeAnalysis;

/// <summary>The player's heroes and their teams.</summary>
public class GUserDataHero(GUserData root) : GUserDataBase(root)
{
    /// <summary>The hero of the opening, who leaves when it is over.</summary>
    const int OpeningHero = 401;

    readonly Dictionary<int, UserData.Hero> _dic_heros = [];
    readonly Dictionary<UserData.TeamType, UserData.TeamData> _dic_team_datas = [];

    /// <summary>The power of the team on the world map.</summary>
    public int TeamPower { get; private set; }

    public override void Init()
    {
        DataClear();
        var parameter = GConfigData.Instance.DParameter;
        foreach (var type in Enum.GetValues<UserData.TeamType>()) _dic_team_datas[type] = new UserData.TeamData { Type = type };
        Join(parameter.HeroInit, UserData.TeamType.World);
        foreach (int hero in parameter.StartLevelHero) Join(hero, UserData.TeamType.Guid);
    }

    public override void DataLoad()
    {
        foreach (var hero in Data.Heros) _dic_heros[hero.ID] = hero;
        if (Root.DPlayer.EventNumber(UserData.EventType.StartLevel) > 0) Remove401();
        foreach (var team in Data.TeamDatas) _dic_team_datas[team.Type] = team;
        TeamMaxUpdate();
    }

    public override void DataClear()
    {
        _dic_heros.Clear();
        _dic_team_datas.Clear();
        TeamPower = 0;
    }

    public bool IsHasHero(int id) => _dic_heros.ContainsKey(id);
    public int UserHeroNumber() => _dic_heros.Count;
    public bool UserHeroInfo(int id, [MaybeNullWhen(false)] out UserData.Hero hero) => _dic_heros.TryGetValue(id, out hero);

    public int UserOrangeHeroNumber()
    {
        int number = 0;
        foreach (int id in _dic_heros.Keys)
            if (GConfigData.Instance.DHero.Info(id).Quality == DataQuality.Orange) number++;
        return number;
    }

    /// <summary>Takes in a new hero; one who is there already stays as he is.</summary>
    public void UnlockHero(int id)
    {
        if (!_dic_heros.TryAdd(id, new UserData.Hero { ID = id, Level = 1 })) return;
        Root.DTask.TaskEvent(DataTaskTargetType.Hero, (int)DataTaskHeroType.Unlock, 0, 1);
        Root.DUnlock.DoUnlockEvent(DataUnlockInfoType.HeroNumber);
        Root.DUnlock.DoUnlockEvent(DataUnlockInfoType.HeroOrangeNumber);
        Post(GEventKey.E_HERO_UNLOCK, _dic_heros.Count);
    }

    public void Remove401() => _dic_heros.Remove(OpeningHero);

    public UserData.TeamData TeamInfo(UserData.TeamType type) => _dic_team_datas[type];

    public void TeamMaxUpdate()
    {
        var parameter = GConfigData.Instance.DParameter;
        foreach (var (type, team) in _dic_team_datas)
            team.TeamMax = type switch
            {
                UserData.TeamType.GoddessDefense => parameter.Data.GoddessDefenseTeamNumber,
                UserData.TeamType.Guid => parameter.GuideTeamNumber,
                _ => parameter.TeamNumber,
            };
    }

    public void TeamPowerCalculate()
    {
        TeamPower = 0;
        foreach (int hero in TeamInfo(UserData.TeamType.World).Team) TeamPower += GConfigData.Instance.DHero.HeroPower(hero);
        Post(GEventKey.E_UPDATE_TEAM_POWER);
    }

    void Join(int hero, UserData.TeamType team)
    {
        _dic_heros[hero] = new UserData.Hero { ID = hero, Level = 1 };
        _dic_team_datas[team].Team.Add(hero);
    }
}
