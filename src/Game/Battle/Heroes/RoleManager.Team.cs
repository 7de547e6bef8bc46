using System.Numerics;
using Mosslight.Engine;

// Who is in the team: heroes come, go, and drink potions.
public partial class RoleManager
{
    const float NextAppears = 0.2f;

    /// <summary>Whether the heroes in the scene are the player's team for the world map. Then they change as soon as he changes that team.</summary>
    bool isWorldTeam;

    /// <summary>Whether the potions that the player drinks have an effect on the heroes in the scene.</summary>
    bool doPotionsWork = true;

    void ListenToTeam()
    {
        Player.DHero.TeamReplaced += RefreTeam;
        Listen<int>(GEventKey.E_DATA_HERO_LEAVE_TEAM, hero =>
        {
            if (isWorldTeam) OnceArrived(() => Dismiss(hero));
        });
        Listen(GEventKey.E_UPDATE_TEAM_POWER, () => OnceArrived(FollowTeam)); // told after every change of a team
        Listen(GEventKey.E_TEAM_LEADER_CHANGE, ChangeLeader);
        Listen(GEventKey.E_HERO_UPGRADE, UpdateHeroAttribute);
        Listen(GEventKey.E_HERO_ATTRIBUTE_UPGRADE, UpdateHeroAttribute);
        Listen<int>(GEventKey.E_POTION_BUFF_REMOVE, group =>
        {
            if (Player.DPotion.CurrentPotionBuff.TryGetValue(group, out var potion)) RemoveBuff(potion.BuffList);
        });
    }

    /// <summary>Changes the heroes on the map, but not while they travel: a journey ends when all who have set out are there.</summary>
    void OnceArrived(System.Action change)
    {
        if (IsTravelling) Run(WaitForArrival(change));
        else change();
    }

    IEnumerator<Wait> WaitForArrival(System.Action change)
    {
        yield return Wait.Until(() => !IsTravelling);
        change();
    }

    /// <summary>Brings one of the player's teams into the scene, when a battle or the world map begins.</summary>
    public IEnumerator<Wait> InitHero(UserData.TeamType type)
    {
        isWorldTeam = type == UserData.TeamType.World;
        return InitHero(Player.DHero.TeamInfo(type).Team, isWithPotions: true);
    }

    public IEnumerator<Wait> InitHeroGuild(UserData.TeamData team) => InitHero(team.Team, isWithPotions: true);

    /// <summary>Brings the player's arena team into the scene. In the arena and in trials, potions have no effect.</summary>
    public IEnumerator<Wait> InitHeroForArena() => InitHero(Player.DHero.TeamInfo(UserData.TeamType.Arena).Team, isWithPotions: false);
    public IEnumerator<Wait> InitHeroForActivity() =>
        InitHero(Player.DHero.TeamInfo(UserData.TeamType.ActivityTrial).Team, isWithPotions: false);

    IEnumerator<Wait> InitHero(List<int> heroes, bool isWithPotions)
    {
        doPotionsWork = isWithPotions;
        Player.DHero.CalculateAttributeBonusTeam(); // what heroes gave their team in the last scene has ended with it
        _camera_follow.InitPosition(InitHeroPosition);
        _check_tip.SetPosition(InitHeroPosition);
        foreach (int hero in heroes.ToArray())
        {
            if (GetRole(hero) == null) AddHero(hero, InitHeroPosition, null, isWithPotions); // a change of team may have brought him already
            if (isWorldTeam) NewHandCreateHero(hero);
            yield return Wait.Frame; // one picture a frame
        }
        if (_ahead != Vector2.Zero) Formation.Take(_roles, InitHeroPosition, _ahead);
        if (!isWithPotions) yield break;
        Post(GEventKey.E_CHECK_VILLAGE);
        Post(GEventKey.E_HERO_INITS, InitHeroPosition);
    }

    /// <summary>If this is a new player's first hero, who is asleep, adds the helper who wakes him.</summary>
    void NewHandCreateHero(int hero)
    {
        if (hero != Config.DParameter.HeroInit || !NewHandGuide.IsInitialized || !NewHandGuide.Instance.IsWanted) return;
        AddHeroSupport(NewHandGuide.Instance.Helper, 1, NewHandGuide.HelperSkills, NewHandGuide.HelperSkills, isAppearing: false,
            NewHandGuide.Instance.SetHero);
    }

    /// <summary>
    /// Creates one of the player's heroes, but doesn't add him to the team. Null if the hero's template is missing, which is also logged.
    /// </summary>
    public RoleCon? CreateRole(int hero, Vector2 position, SceneObject parent, bool isWithPotions = true)
    {
        string name = Config.DHero.Info(hero).Model;
        if (GAAAssetUtil.Instance.PrefabSync(name) is not { } model) return null;
        var role = _role_prefab.Copy<RoleCon>(parent);
        role.Object.Name = name;
        role.InitData(hero, position, model);
        role.IsCanRevive = IsCanRevive;
        if (isWithPotions)
            foreach (var potion in Player.DPotion.CurrentPotionBuff.Values) role.Drink(potion);
        return role;
    }

    /// <summary>Creates the hero with this index in the current arena opponent's team.</summary>
    public RoleCon? CreateEnemyRoleForArena(int index, SceneObject parent, Vector2 position)
    {
        var role = CreateRole(Player.DArena.CurrentChallengeData!.heroes[index].ID, position, parent, isWithPotions: false);
        role?.AsArenaEnemyRole(index);
        return role;
    }

    /// <summary>Adds a hero to the team or, while the team is in a village, to those who stroll there.</summary>
    public RoleCon? AddHero(int hero, Vector2 position, Action<RoleCon>? done = null, bool isWithPotions = true)
    {
        if (CreateRole(hero, position, Object, isWithPotions) is not { } role) return null;
        role.ActionOutVillage = RoleOutVillage;
        role.IsAutoFight = IsAutoFight;
        if (IsInVillage && !role.IsLeader)
        {
            _role_village.Add(role);
            role.VillageIn(false);
        }
        else
        {
            _roles.Add(role);
            if (IsInVillage) role.VillageIn(true);
            if (IsInOperation) role.OperationState(true);
        }
        role.JoinTeam();
        done?.Invoke(role);
        return role;
    }

    /// <summary>Adds a hero, who appears where the team is.</summary>
    public void AddHero(int hero, Action<RoleCon>? done = null) => AddHero(hero, CurrentMoveTarget, done)?.InitAni(0);

    /// <summary>Adds a hero who is lent for a dungeon or a story, with a level and skills of his own.</summary>
    public void AddHeroSupport(int hero, int level, int skill1, int skill2, bool isAppearing, Action<RoleCon>? done = null)
    {
        if (AddHero(hero, CurrentMoveTarget) is not { } role) return;
        if (isAppearing) role.InitAni(0);
        role.SetLevel(level);
        role.SkillCon.SetSkillLevel(skill1, skill2);
        _role_support.Add(role);
        done?.Invoke(role);
    }

    /// <summary>Takes a hero out of the team; he stays on the map.</summary>
    public void RemoveHero(RoleCon role)
    {
        if (_roles.Remove(role)) role.LeaveTeam();
    }

    public void ClearHeroSupport()
    {
        foreach (var role in _role_support) RemoveHero(role);
        _role_support.Clear();
    }

    /// <summary>Removes all heroes of the team from the map, except those with these ids.</summary>
    public void ClearHeroTeam(List<int> except) => Clear(_roles, except);
    public void ClearVillageHeroTeam(List<int> except) => Clear(_role_village, except);

    static void Clear(List<RoleCon> roles, List<int> except)
    {
        for (int i = roles.Count - 1; i >= 0; i--)
            if (!except.Contains(roles[i].HeroID)) SendAway(roles, i);
    }

    static void SendAway(List<RoleCon> roles, int index)
    {
        var role = roles[index];
        roles.RemoveAt(index);
        role.Destroy();
    }

    void Dismiss(int hero)
    {
        foreach (var roles in (ReadOnlySpan<List<RoleCon>>)[_roles, _role_village])
            if (roles.FindLastIndex(role => role.HeroID == hero) is >= 0 and var index) SendAway(roles, index);
        UpdateCheckRadiu(CheckRadiuNormal());
    }

    /// <summary>Adds and removes heroes on the map as they join and leave the player's team.</summary>
    void FollowTeam()
    {
        if (!isWorldTeam || _roles.Count + _role_village.Count == 0) return;
        int[] team = [.. Player.DHero.TeamInfo(UserData.TeamType.World).Team];
        foreach (var role in AllRoles.ToArray())
            if (!team.Contains(role.HeroID) && !_role_support.Contains(role)) Dismiss(role.HeroID);
        foreach (int hero in team)
            if (GetRole(hero) == null) AddHero(hero);
    }

    /// <summary>Replaces all heroes on the map when the player has chosen a whole new team.</summary>
    public void RefreTeam(UserData.TeamType type)
    {
        if (isWorldTeam && type == UserData.TeamType.World) OnceArrived(ReplaceHeroes);
    }

    void ReplaceHeroes()
    {
        ClearHeroTeam([]);
        ClearVillageHeroTeam([]);
        var team = Player.DHero.TeamInfo(UserData.TeamType.World).Team;
        int leader = Player.Data.TeamLeader;
        AddHero(leader, CurrentMoveTarget);
        Post(GEventKey.E_TEAM_LEADER_CHANGE);
        foreach (int hero in team.ToArray())
            if (hero != leader) AddHero(hero);
    }

    /// <summary>
    /// Lets a new leader who has been strolling through the village take the old leader's place. In a village the old leader then strolls;
    /// elsewhere both walk with the team.
    /// </summary>
    void ChangeLeader()
    {
        if (_roles.Count == 0 || _role_village.Find(role => role.IsLeader) is not { } next) return;
        var old = _roles[0];
        next.BeLeader();
        next.SetPosition(old.WorldPosition);
        _role_village.Remove(next);
        _roles.Insert(0, next);
        if (!IsInVillage) return;
        old.VillageIn(false);
        _roles.Remove(old);
        _role_village.Add(old);
    }

    /// <summary>Lets the heroes appear one after the other.</summary>
    public void PlayInitAction()
    {
        for (int i = 0; i < _roles.Count; i++) _roles[i].InitAni(i * NextAppears);
    }

    public void UpdateHeroAttribute()
    {
        foreach (var role in AllRoles) role.UpdateAttribute();
    }

    public void PauseHeros()
    {
        foreach (var role in _roles) role.Pause();
    }

    public void ResumeHeros()
    {
        foreach (var role in _roles) role.Resume();
    }

    /// <summary>Keeps fallen heroes from standing up again by themselves.</summary>
    public void DisableRevive()
    {
        IsCanRevive = false;
        foreach (var role in _roles) role.IsCanRevive = false;
    }

    public void ReviveAllInPlace()
    {
        if (!IsCanRevive) return;
        foreach (var role in _roles)
        {
            role.Revive();
            role.SetRandomPosition(MoveOrigin);
        }
    }

    public void SetLeaderShow(bool isShown)
    {
        foreach (var role in _roles) role.Object.Active = isShown;
    }

    public void ClearAllBuff()
    {
        foreach (var role in _roles) role.Buff.ClearBuffs();
    }

    public void AllInvincible()
    {
        foreach (var role in _roles) role.Buff.MakeInvincible();
    }

    /// <summary>Called when a hero has fallen. Tells the game when nobody is left.</summary>
    public void HeroDie()
    {
        foreach (var role in _roles)
            if (!role.IsDie || role.IsRescued) return;
        if (GSceneManager.Instance.IsCurrentScene("StartLevel_2")) Post(GEventKey.E_START_LEVEL_ONE_DO_SOMETHING, false);
        else if (!IsInArcherTower) Post(GEventKey.E_HERO_ALL_DIE);
    }

    /// <summary>Drinks a potion: all heroes get its buff, and lose that of the potion it replaces.</summary>
    public void UsePotion(PotionBuffEntity potion, System.Action? done) => Player.DPotion.UsePotion(potion, former =>
    {
        if (Current is { doPotionsWork: true } team) team.Drink(potion, former); // the player may be in a battle by now
        done?.Invoke();
    });

    void Drink(PotionBuffEntity potion, List<BuffBase> former)
    {
        RemoveBuff(former);
        foreach (var role in AllRoles) role.Drink(potion);
    }

    public void RemoveBuff(List<BuffBase> buffs)
    {
        foreach (var buff in buffs)
            foreach (var role in AllRoles) role.DeleteBuff(buff);
    }
}
