using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// One of the two levels in which the story begins: up a mountain, from one group of foes to the next, with friends who join on the way. Each row of
/// its table is a step of the story. Derived classes say what a step changes in the scene (<see cref="StartLevelStory{T}.Begun"/>) and what it waits
/// for there (<see cref="Goal"/>).
/// <para>Nothing that is won or lost here reaches the player's game, so that whoever skips it misses the story only.</para>
/// </summary>
public abstract class OpeningLevel<T> : StartLevelStory<T> where T : OpeningLevel<T>
{
    const float FirstWordsAfter = 2, Near = 2, PanSpeed = 30, WalkSpeed = 2, Patience = 4, FarSight = 2.5f, RunPast = 5;

    [Bound] DungeonMapItem _map_item = null!;

    /// <summary>
    /// The groups of foes, in the order in which the team meets them. When one is beaten, the wall behind it vanishes and an arrow shows the way on.
    /// </summary>
    [Bound] protected MonsterCreator[] _monster_creator = [];

    /// <summary>The attack and life of the foes in each group, as a factor of what the same monsters have elsewhere.</summary>
    [Bound] float[] _strength = [];
    [Bound] SceneObject[] _arrow_list = [], _wall_list = [];

    /// <summary>Seconds by which the team is late at the place it was sent to: negative while it has time left, 0 before it is sent.</summary>
    float walked;
    int hunters = -1;
    bool isLeaving;

    protected static RoleManager Team => RoleManager.Instance;
    protected static GUserData Player => GUserData.Instance;

    /// <summary>How many of the opening's heroes are in the team from the start.</summary>
    protected abstract int Companions { get; }
    protected abstract IReadOnlyDictionary<int, DataStartLeveltem> Rows { get; }

    /// <summary>
    /// Whether the thing that a step waits for in the scene has happened, such as a victory; null if the step waits for nothing there.
    /// </summary>
    protected abstract bool? Goal(int step);

    /// <summary>Called for each hero who comes into the scene with the team.</summary>
    protected virtual void Arrived(RoleCon role) { }

    protected override void Started() => Run(Enter());

    IEnumerator<Wait> Enter()
    {
        ZRAudio.Instance.PlayBgm(GAudioKey.BGM_FIGHT);
        yield return Wait.For(Run(NavigationManager.Instance.BuildNavMeshAsync()));
        Player.DHero.TeamInfo(UserData.TeamType.Guid).Team = [.. OpeningHero.All.Take(Companions).Select(static hero => hero.ID)];
        Team.InitHeroPosition = _map_item.HeroPosition;
        yield return Wait.For(Run(Team.InitHero(UserData.TeamType.Guid)));
        foreach (var role in Team.Roles)
        {
            OpeningHero.Train(role);
            Arrived(role);
        }
        MonsterManager.Instance.IsCanAddMonster = true;
        yield return Wait.Until(() => Array.TrueForAll(_monster_creator, static group => group.IsInit) && !GSceneManager.Instance.IsInLoad);
        for (int i = 0; i < _monster_creator.Length; i++)
            foreach (var monster in _monster_creator[i].Monsters.Values) Prepare(monster, _strength[i]);
        yield return Wait.Seconds(FirstWordsAfter);
        Begin(Rows);
        NextStep();
    }

    static void Prepare(MonsterCon monster, float strength)
    {
        monster.IsSummon = true; // no drops and no experience
        monster.MonsterAttribute.UpdateOriginAtk(strength);
        monster.MonsterAttribute.UpdateOriginLife(strength);
        monster.UI.UpdateFullHp(monster.MonsterAttribute.Life);
    }

    protected override void Begun()
    {
        walked = 0;
        FarActors.Pause((StartLevelActionType)Row.ActionType == StartLevelActionType.CameraMove, this); // no fights while the camera is away
    }

    protected override void Step()
    {
        if (CurrentStep == 0 || isLeaving) return;
        bool? isReached = IsLed ? Lead() : Goal(CurrentStep);
        if (isReached == false) return;
        if (isReached == true) IsHeld = false;
        NextStep();
    }

    // Walking

    /// <summary>
    /// Whether the team walks to the current step's place without being steered. In steps that wait for something, the player steers.
    /// </summary>
    bool IsLed => Row is { ActionType: (int)StartLevelActionType.Move, NextID: not 0 };

    /// <summary>Sends the team to the current step's place, whatever the player does with the stick.</summary>
    /// <returns>Whether the team has arrived, or has taken too long.</returns>
    bool Lead()
    {
        if (Team.AliveRoles.FirstOrDefault() is not { } leader) return false;
        float left = Vector2.Distance(leader.WorldPosition, Place);
        bool isSent = walked != 0;
        if (!isSent) walked = -left / WalkSpeed;
        if (left < Near || (walked += Runtime.Clock.Delta) > Patience)
        {
            ShowControls(true);
            return true;
        }
        if (!isSent || !leader.IsPaused && leader.RoleState != RoleCon.State.MOVE_TARGET) Post(GEventKey.E_HERO_MOVE_TARGET, Place);
        return false;
    }

    protected override void MoveToTarget() => ShowControls(IsHeld);

    protected static void ShowControls(bool isShown) => Post(GEventKey.E_UI_OPERATION_SHOW, isShown);

    // Looking

    /// <summary>Moves the camera to a place. The story goes on when it has arrived there.</summary>
    protected static void Look(Vector2 place) =>
        Post(GEventKey.E_UI_INTERFSACE_GUID_POS_NOT_BACK, new UIBootScreenFun(new(place, PanSpeed, 0), Release));

    /// <summary>Moves the camera to a place for a moment. The story goes on when it is back at the team.</summary>
    protected static void Glance(Vector2 place) => Post(GEventKey.E_UI_INTERFSACE_GUID_POS, new UIBootScreenFun(new(place, PanSpeed, 1), Release));

    // Fighting

    protected bool IsBeaten(int group) => !_monster_creator[group].IsMonsterLive;

    /// <summary>
    /// Whether a group of foes is beaten. If the team has run past it, its monsters come after the team, because the way on
    /// opens only when they are beaten.
    /// </summary>
    protected bool Beat(int group)
    {
        if (hunters != group && Team.TeamPosition.Y > _monster_creator[group].Object.WorldPosition.Y + RunPast)
            foreach (var monster in _monster_creator[hunters = group].Monsters.Values) monster.SetSearchRadiuScale(FarSight);
        return IsBeaten(group);
    }

    protected void ShowWay(int arrow) => _arrow_list[arrow].Active = true;

    /// <summary>Takes a wall away, so that the way on is free.</summary>
    protected void Open(int wall) => _wall_list[wall].Active = false;

    // Leaving

    /// <summary>Ends the whole opening, with both its levels, and goes to the main scene. Bound to the button that skips it.</summary>
    public void Skip() => Complete();

    /// <summary>Ends the opening, seen or not, and goes on to the main scene.</summary>
    protected void Complete()
    {
        if (isLeaving || GSceneManager.Instance.IsInLoad) return; // another switch would be dropped
        foreach (var role in Team.Roles) role.LeaveTeam();
        PVManager.Instance.Report.CompleteTutorial();
        Player.DPlayer.EventLog(UserData.EventType.StartLevel, 1);
        Leave(GSceneManager.SceneMain);
    }

    protected void Leave(string scene)
    {
        isLeaving = IsHeld = true;
        GSceneManager.Instance.LoadSceneAsync(scene);
    }
}
