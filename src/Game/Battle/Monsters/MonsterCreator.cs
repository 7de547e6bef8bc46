using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// A place where monsters live. It brings them in, brings them back some time after they fell, and calls them home when they were led
/// away.
/// <code>
/// &lt;MonsterCreator InstanceIndex="101"&gt;
///   &lt;monsterInfo ID="101" Position="-1 0" /&gt;
///   &lt;monsterInfo ID="101" Position="1 0" /&gt;
/// &lt;/MonsterCreator&gt;
/// </code>
/// </summary>
public class MonsterCreator : GameBehaviour
{
    public sealed class MonsterInfo
    {
        [Bound] public int ID { get; set; }

        /// <summary>The monster's place, from the spawn point.</summary>
        [Bound] public Vector2 Position { get; set; }
    }

    /// <param name="Time">When the monster comes back, in seconds since 1970 by the computer's local time.</param>
    readonly record struct ReviveInfo(int Time, MonsterCon Monster);

    const int CheckEvery = 10;

    readonly Dictionary<int, MonsterCon> _monsters = [];
    readonly List<ReviveInfo> _revive_monsters = [];

    [Bound] List<MonsterInfo> _infos = [];
    [Bound] bool _is_revive = true;
    [Bound] int _time_revive = 10;
    [Bound] float _range_move = 2, _move_time_min = 5, _move_time_max = 10;

    /// <summary>A monster that is more than twice this many units from its spawn point is sent home.</summary>
    [Bound] float _range_reset = 10;

    int _monster_revive_time;

    /// <summary>
    /// The spawn point's number, which no other one has, not even one of trees or ores. With number 0, fallen monsters are alive again when the
    /// scene is next entered.
    /// </summary>
    [Bound] public int InstanceIndex { get; set; }

    public IReadOnlyList<MonsterInfo> Infos => _infos;

    /// <summary>All monsters of this place, dead or alive, by their numbers.</summary>
    public IReadOnlyDictionary<int, MonsterCon> Monsters => _monsters;

    public bool IsMonsterLive { get; private set; }
    public bool IsInit { get; private set; }
    public bool IsInFog { get; private set; }

    /// <summary>Called when the last monster has fallen.</summary>
    public Action<MonsterCreator>? ActionClearMonster { get; set; }

    protected override void Created() => _monster_revive_time = _time_revive;

    protected override void Shown()
    {
        if (!IsInit) Run(InitMonster());
        if (MonsterManager.IsInitialized) MonsterManager.Instance.AddActiveCreator(this);
    }

    protected override void Hidden()
    {
        if (MonsterManager.IsInitialized) MonsterManager.Instance.DeleteActiveCreator(this);
    }

    protected override void Started() => Post(GEventKey.E_MONSTER_CREATOR, this);

    public void DisableRevive() => _is_revive = false;

    public void InFog() => SetFog(true);
    public void OutFog() => SetFog(false);

    /// <summary>Lets monsters see farther and come back sooner, while the heroes are up on the archer tower.</summary>
    public void SetInArcherTower()
    {
        _monster_revive_time = _time_revive / 2;
        foreach (var monster in _monsters.Values) monster.SetSearchRadiuScale(2);
    }

    public void SetOutArcherTower()
    {
        _monster_revive_time = _time_revive;
        foreach (var monster in _monsters.Values) monster.SetSearchRadiuScale(1);
    }

    public void GetMonsterInRange(Vector2 centre, float radius, List<MonsterCon> into)
    {
        foreach (var monster in _monsters.Values)
            if (!monster.IsDie && Vector2.Distance(monster.WorldPosition, centre) <= radius) into.Add(monster);
    }

    IEnumerator<Wait> InitMonster()
    {
        for (int i = 0; i < Object.ChildCount; i++)
            if (Object.Child(i).Get<MonsterCon>() == null) Object.Child(i).Active = false; // marks for whoever edits the scene
        yield return Wait.Until(static () => MonsterManager.IsInitialized && MonsterManager.Instance.IsCanAddMonster);
        for (int i = 0; i < _infos.Count; i++) AddMonster(i + 1, _infos[i]);
        yield return Wait.Until(() => _monsters.Count == _infos.Count);
        IsMonsterLive = IsInit = true;
    }

    void AddMonster(int number, MonsterInfo info) =>
        MonsterManager.Instance.CreateMonster(info.ID, Object.WorldPosition + info.Position, Object, monster =>
        {
            // Hidden and shown again while its templates were on their way, the place has asked twice.
            if (!_monsters.TryAdd(number, monster)) monster.Object.Destroy();
            else Settle(monster, number);
        });

    void Settle(MonsterCon monster, int number)
    {
        monster.InstanceIndex = number;
        monster.InitMove(_range_move, _move_time_min, _move_time_max);
        monster.InOutFog(IsInFog);
        monster.OnDie = MonsterDie;
        if (!_is_revive || !GUserData.Instance.ActorReviveTimeGet(InstanceIndex, number, out int time)) return;
        _revive_monsters.Add(new(time, monster));
        monster.DoDieForInit();
    }

    void MonsterDie(MonsterCon monster)
    {
        if (_is_revive)
        {
            int time = ZRTool.TimeSecondInt() + _monster_revive_time;
            _revive_monsters.RemoveAll(former => former.Monster == monster); // a task had brought it back early
            _revive_monsters.Add(new(time, monster));
            GUserData.Instance.ActorReviveTimeAdd(InstanceIndex, monster.InstanceIndex, time);
        }
        IsMonsterLive = _monsters.Values.Any(m => !m.IsDie);
        if (IsMonsterLive) return;
        ActionClearMonster?.Invoke(this);
        Post(GEventKey.E_MONSTER_CREATOR_NO_SURVIVAL, this);
    }

    void SetFog(bool isInFog)
    {
        IsInFog = isInFog;
        foreach (var monster in _monsters.Values) monster.InOutFog(isInFog);
    }

    protected override void Step()
    {
        if (Runtime.Clock.Frame % CheckEvery != 0) return;
        if (_revive_monsters.Count > 0) ReviveDue();
        foreach (var monster in _monsters.Values)
            if (!monster.IsDie && Vector2.Distance(monster.WorldPosition, Object.WorldPosition) > 2 * _range_reset) monster.SetToOrigin();
    }

    void ReviveDue()
    {
        for (int i = _revive_monsters.Count - 1; i >= 0; i--)
        {
            var (time, monster) = _revive_monsters[i];
            if (monster.IsDie && !ZRTool.HasCome(time, _time_revive)) continue; // a boss may be back already, for a task
            GUserData.Instance.ActorReviveTimeDelete(InstanceIndex, monster.InstanceIndex);
            _revive_monsters.RemoveAt(i);
            if (monster.IsDie) monster.Revive();
        }
    }
}
