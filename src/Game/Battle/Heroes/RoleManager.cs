using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// The player's heroes in the scene, and the place on the map that they keep to. They stand around the check centre, look for targets
/// from there, and go where the player's stick or the auto-fight moves it. A scene has one; the template HeroTeam brings it along with
/// the camera. This file finds heroes and their targets; RoleManager.Team adds and removes heroes, and RoleManager.Map moves them.
/// </summary>
public partial class RoleManager : ZRSingletonInScene<RoleManager>
{
    const int FullTeam = 10;

    /// <summary>
    /// How many units beyond the heroes' reach a foe whom they fight may stand to strike, and how many to be struck. Else a push ends the fight.
    /// </summary>
    const float Leeway = 0.6f, Thrown = 1.4f;

    /// <summary>The distance from its target at which a foe stands before it and comes no nearer.</summary>
    const float AtTarget = 1.5f;

    /// <summary>The heroes who walk with the player.</summary>
    readonly List<RoleCon> _roles = [];

    /// <summary>The heroes who stroll through the village, or have not caught up with the team since it left.</summary>
    readonly List<RoleCon> _role_village = [];

    /// <summary>Heroes lent by a dungeon or a story; they stand in one of the other lists too.</summary>
    readonly List<RoleCon> _role_support = [];

    [Bound] MoveTarget _move_target = null!;
    [Bound] CameraFollow _camera_follow = null!;
    [Bound] RoleCheckTip _check_tip = null!;
    [Bound] Template _role_prefab = null!;
    [Bound] RoleGoddess? _role_goddess;

    /// <summary>Where the team appears: at the first place until the player has a village, then at the second.</summary>
    [Bound] SceneObject _init_pos_tran = null!, _tran_revive = null!;

    /// <summary>The direction from which the foes of a battle come, so that the heroes take up their places for it; zero on the world map.</summary>
    [Bound] Vector2 _ahead;

    [Bound] float _check_radiu_min = 5, _check_radiu_max = 5, _check_radiu_archer_tower = 15;

    PathLine? _path_line;

    public List<RoleCon> Roles => _roles;
    public bool IsHasHeroSupport => _role_support.Count > 0;

    /// <summary>
    /// Whether the team's fallen heroes can stand up again without a relic. New heroes copy it; to end it, call <see cref="DisableRevive"/>.
    /// </summary>
    public bool IsCanRevive { get; set; } = true;

    /// <summary>Whether the player may still revive the team for diamonds, which he can do once until he is back in a village.</summary>
    public bool IsCanReviveByDiamond { get; set; } = true;

    public float CheckRadiu { get; private set; }
    public Vector2 CheckCenter => _check_tip.WorldPosition;
    public Vector2 ScreenCenter => _camera_follow.ScreenCenter;

    /// <summary>The place around which the team gathers: the middle of the view, unless the player is shown something else.</summary>
    public Vector2 MoveOrigin => _camera_follow.IsAway ? CheckCenter : _move_target.OriginPosition;

    /// <summary>The place to which the stick leads the team.</summary>
    public Vector2 CurrentMoveTarget => _camera_follow.IsAway ? CheckCenter : _move_target.MoveTargetPosition;

    public CameraFollow.State CameraState => _camera_follow.CameraState;

    /// <summary>Where the team will appear.</summary>
    public Vector2 InitHeroPosition { get; set; }

    static GUserData Player => GUserData.Instance;
    static GConfigData Config => GConfigData.Instance;

    protected override void Created()
    {
        base.Created();
        InitHeroPosition = (Player.DBuilding.IsVillageUnLock() ? _tran_revive : _init_pos_tran).WorldPosition;
        _camera_follow.InitPosition(InitHeroPosition);
        _check_tip.SetPosition(InitHeroPosition);
        CheckRadiu = CheckRadiuNormal();
        _move_target.Ac_operation = isSteering =>
        {
            UpdateOperation(isSteering);
            Post(GEventKey.E_HALLOWS_CALL_MOSTER_MOVE, isSteering);
        };
        ListenToTeam();
        ListenToMap();
    }

    protected override void Destroyed()
    {
        Player.DHero.TeamReplaced -= RefreTeam;
        base.Destroyed();
    }

    // Where and who the heroes are

    /// <summary>The middle of the living heroes.</summary>
    /// <returns>False when nobody is alive.</returns>
    public bool RolesPosition(out Vector2 _pos)
    {
        var sum = Vector2.Zero;
        int count = 0;
        foreach (var role in _roles)
        {
            if (role.IsDie) continue;
            sum += role.WorldPosition;
            count++;
        }
        _pos = count > 0 ? sum / count : _roles.Count > 0 ? MoveOrigin : Vector2.Zero;
        return count > 0;
    }

    /// <summary>The middle of the living heroes; without any, the place where the team would stand.</summary>
    public Vector2 TeamPosition => RolesPosition(out var team) ? team : MoveOrigin;

    /// <summary>The heroes who walk with the player, then those who stroll.</summary>
    IEnumerable<RoleCon> AllRoles => _roles.Concat(_role_village);

    /// <summary>The living heroes of the team, then those in the village.</summary>
    public List<RoleCon> AliveRoles => [.. _roles.Where(role => !role.IsDie), .. _role_village];

    /// <summary>The hero with this id; null if he is not in the scene.</summary>
    public RoleCon? GetRole(int hero) => AllRoles.FirstOrDefault(role => role.HeroID == hero);

    /// <summary>Whether the hero strolls through a village, or has not caught up since; the leader never does.</summary>
    public bool IsStrolling(RoleCon role) => _role_village.Contains(role);

    /// <summary>The hero's place in the order of the team, from 0; those who stroll come last.</summary>
    public int PlaceInTeam(RoleCon role)
    {
        int place = _roles.IndexOf(role);
        if (place < 0) place = _roles.Count + Math.Max(0, _role_village.IndexOf(role));
        return Math.Min(place, FullTeam - 1);
    }

    public List<RoleCon> RoleInRange(Vector2 position, float radius) =>
        _roles.FindAll(role => !role.IsDie && Vector2.Distance(role.WorldPosition, position) < radius);

    /// <summary>The living hero with the least health.</summary>
    public RoleCon? MinHpRole()
    {
        RoleCon? weakest = null;
        foreach (var role in _roles)
            if (!role.IsDie && (weakest == null || role.HeroHP < weakest.HeroHP)) weakest = role;
        return weakest;
    }

    /// <summary>Whom an enemy at a place goes for: the hero with the shortest way, or the statue if it is nearer.</summary>
    public GameActor? NearstRole(Vector2 position, float radius)
    {
        GameActor? nearest = null;
        float best = radius;
        foreach (var role in _roles)
        {
            if (role.IsDie || role.IsInVillage || !role.Object.ActiveInTree) continue;
            if (Vector2.Distance(role.WorldPosition, position) >= best) continue; // no way is shorter than the straight one
            if (Runtime.Navigation.TryPathLength(position, role.WorldPosition, out float way) && way < best) (nearest, best) = (role, way);
        }
        return _role_goddess.Alive() && Vector2.Distance(_role_goddess.WorldPosition, position) < best ? _role_goddess : nearest;
    }

    public int GetTotalAttack() => AllRoles.Sum(AttackOf);
    public int GetAverageAttack() => GetTotalAttack() / Math.Max(1, _roles.Count + _role_village.Count);

    static int AttackOf(RoleCon role) => Config.DHero.HeroAttack(role.HeroID, role.RoleAttribute.Level, role.RoleAttribute.StarLevel);

    // What the heroes can reach

    /// <summary>How far from the check centre the heroes look for targets.</summary>
    public float RoleSearchRadiu() => CheckRadiu + Config.DParameter.Data.HeroSearchEnemyRange;

    /// <param name="isStriking">Whether a hero strikes from there: he may go as far as his foe may be thrown.</param>
    public bool IsRoleInEffectRadiu(Vector2 position, bool isStriking = false)
    {
        float radius = RoleSearchRadiu() + (isStriking ? Thrown : 0);
        return Vector2.Distance(CheckCenter, position) <= radius
            || _role_goddess.Alive() && Vector2.Distance(_role_goddess.WorldPosition, position) <= radius;
    }

    /// <summary>The middle of the heroes' reach. The check centre stays behind while the player steers.</summary>
    Vector2 Middle => IsInOperation ? MoveOrigin : CheckCenter;

    /// <summary>Finds the actors that the heroes may attack or gather from.</summary>
    public void FindTargets(List<GameActor> into, int layer, GameActor.Type type)
    {
        float radius = RoleSearchRadiu() + Thrown;
        if (_role_goddess.Alive()) radius += Vector2.Distance(Middle, _role_goddess.WorldPosition);
        ActorManager.Instance.ActorInCircle(into, Middle, radius, layer, type);
        int kept = 0;
        for (int i = 0; i < into.Count; i++)
            if (IsTarget(into[i], Thrown)) into[kept++] = into[i];
        into.RemoveRange(kept, into.Count - kept);
    }

    /// <summary>Whether the actor is a hero who walks with the player, or the statue while the heroes have it in sight.</summary>
    public bool IsDefended(GameActor actor) =>
        actor is RoleCon hero ? _roles.Contains(hero) : actor == _role_goddess && _camera_follow.Shows(actor.WorldPosition, Middle, Leeway);

    /// <summary>
    /// Whether this foe may strike from where it stands: the heroes fight back, or it has come right up to its target. Otherwise it comes nearer
    /// first.
    /// </summary>
    public bool IsFoughtBack(GameActor foe, GameActor target) =>
        IsTarget(foe, Leeway) || Vector2.Distance(target.WorldPosition, foe.WorldPosition) < AtTarget;

    /// <summary>Whether an actor is near the heroes or what they guard, and the player sees it. From the archer tower they shoot farther.</summary>
    bool IsTarget(GameActor actor, float leeway)
    {
        if (!IsFought(actor)) leeway = 0;
        float radius = RoleSearchRadiu() + leeway;
        if (!IsInArcherTower && !_camera_follow.Shows(actor.HitPoint, Middle, leeway)) return false;
        return IsNear(Middle) || _role_goddess.Alive() && IsNear(_role_goddess.WorldPosition);

        bool IsNear(Vector2 centre) => Vector2.Distance(centre, actor.HitPoint) <= radius && IsInReach(actor, centre, radius);
    }

    bool IsFought(GameActor foe)
    {
        foreach (var role in _roles)
            if (role.RoleState == RoleCon.State.ATTACK && role.SkillCon.AttackTarget == foe) return true;
        return false;
    }

    /// <summary>Whether no fog hides the actor and the way to him is within the radius. Where no way leads, he can still be shot at.</summary>
    public bool IsVaildActorInCheckRadiu(GameActor actor, float radius) => IsInReach(actor, CheckCenter, radius);

    /// <summary>Everybody round the check centre whom the heroes may attack.</summary>
    public void InCheckRadiuMonster(List<GameActor> into, int layer, GameActor.Type type) =>
        InReach(into, CheckCenter, layer, type);

    public List<GameActor> InCheckRadiuMonsterEnterCenterPos(int layer, GameActor.Type type, Vector2 centre)
    {
        var into = new List<GameActor>();
        InReach(into, centre, layer, type);
        return into;
    }

    /// <summary>Everything round the check centre that can be gathered.</summary>
    public void InCheckRadiuResource(List<GameActor> into) =>
        InReach(into, CheckCenter, GConfig.Instance.GatherLayer, GameActor.Type.MAP_RESOURCE);

    void InReach(List<GameActor> into, Vector2 centre, int layer, GameActor.Type type)
    {
        float radius = RoleSearchRadiu();
        ActorManager.Instance.ActorInCircle(into, centre, radius, layer, type);
        int kept = 0;
        for (int i = 0; i < into.Count; i++)
            if (IsInReach(into[i], centre, radius)) into[kept++] = into[i];
        into.RemoveRange(kept, into.Count - kept);
    }

    bool IsInReach(GameActor actor, Vector2 centre, float radius) =>
        !actor.IsInFog && (!Runtime.Navigation.TryPathLength(centre, actor.HitPoint, out float way) || way <= radius);

    /// <summary>Draws the way between two places.</summary>
    /// <param name="_time">Seconds that it stays; 0 for good.</param>
    public void ShowPathLine(Vector2 _start, Vector2 _end, float _time)
    {
        _path_line ??= GAAAssetUtil.Instance.PrefabSync("PathLine")?.Copy().Get<PathLine>();
        _path_line?.ShowLine(_start, _end, _time);
    }
}
