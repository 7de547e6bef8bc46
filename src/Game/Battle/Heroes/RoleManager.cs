using System.Numerics;
using Mosslight.Engine;

/// <summary>The player's heroes in the scene. They stand together around the manager's own place.</summary>
public class RoleManager : ZRSingletonInScene<RoleManager>
{
    /// <summary>Where they stand, the leader first.</summary>
    static readonly Vector2[] places = [new(0.3f, -0.65f), new(1.35f, -0.1f), new(-1.15f, -0.25f), new(-0.15f, 0.55f), new(1, 0.95f), new(-1.3f, 0.9f)];

    readonly List<SceneObject> _roles = [];
    int[] _heroes = [];
    PathLine? _path_line;

    public Vector2 MoveOrigin => Object.WorldPosition;

    public bool IsInVillage { get; private set; }

    /// <summary>The team is up on the archer tower.</summary>
    public bool IsInArcherTower { get; private set; }

    protected override void Created()
    {
        base.Created();
        Listen(GEventKey.E_UPDATE_TEAM_POWER, ShowTeam); // told after every change of the team
        Listen(GEventKey.E_TEAM_LEADER_CHANGE, ShowTeam);
        Listen(GEventKey.E_VILLAGE_IN, () => IsInVillage = true);
        Listen(GEventKey.E_VILLAGE_OUT, () => IsInVillage = false);
        Listen(GEventKey.E_ARCHER_TOWER_START, () => IsInArcherTower = true);
        Listen(GEventKey.E_ARCHER_TOWER_END, () => IsInArcherTower = false);
    }

    /// <summary>The middle of the living heroes.</summary>
    /// <returns>False when nobody is alive.</returns>
    public bool RolesPosition(out Vector2 _pos)
    {
        _pos = _roles.Count == 0 ? default : _roles.Aggregate(Vector2.Zero, (sum, role) => sum + role.WorldPosition) / _roles.Count;
        return _roles.Count > 0;
    }

    /// <summary>Draws the way between two places.</summary>
    /// <param name="_time">Seconds that it stays; 0 for good.</param>
    public void ShowPathLine(Vector2 _start, Vector2 _end, float _time)
    {
        _path_line ??= GAAAssetUtil.Instance.PrefabSync("PathLine")?.Copy().Get<PathLine>();
        _path_line?.ShowLine(_start, _end, _time);
    }

    protected override void Started() => Run(Begin());

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(static () => GUserData.Instance.IsLoadData);
        ShowTeam();
    }

    void ShowTeam()
    {
        if (!GUserData.Instance.IsLoadData) return;
        int leader = GUserData.Instance.Data.TeamLeader;
        int[] heroes = [.. GUserData.Instance.DHero.TeamInfo(UserData.TeamType.World).Team.OrderByDescending(hero => hero == leader).Take(places.Length)];
        if (heroes.AsSpan().SequenceEqual(_heroes)) return;
        _heroes = heroes;
        foreach (var role in _roles) role.Destroy();
        _roles.Clear();
        foreach (int hero in heroes) Add(hero);
        Post(GEventKey.E_HERO_COUNT);
    }

    void Add(int hero)
    {
        if (GAAAssetUtil.Instance.PrefabSync(GConfigData.Instance.DHero.Info(hero).Model) is not { } template) return;
        var role = template.Copy(Object);
        role.Position = places[_roles.Count];
        _roles.Add(role);
    }
}
