using Mosslight.Engine;

/// <summary>A relic that calls an ally now and then, who fights beside the heroes for a while. It never has two at once.</summary>
public abstract class HallowSummon : HallowBase
{
    public sealed class Parame3
    {
        /// <summary>Seconds from the ally's leaving until the next one comes.</summary>
        public float Time;
        public int Monster;

        /// <summary>Seconds that the ally stays.</summary>
        public float Live;
    }

    readonly List<GameActor> _actors = [];
    Parame3 _parame3 = new();
    HallowsCreatMonster? ally;
    float _time_count;

    static RoleManager Team => RoleManager.Instance;

    protected override void Started() => Listen(GEventKey.E_HALLOWS_CALL_MOSTER_DESTORY, DestoryCallMonster);

    protected override void Read(DataHallowsEffectItem effect)
    {
        _parame3 = Record<Parame3>(effect) ?? new();
        ParameArry = [_parame3.Time];
    }

    protected override void Step()
    {
        if (_parame3.Monster == 0 || !RoleManager.IsInitialized || !MonsterManager.IsInitialized) return;
        if (ally.Alive() || Team.IsInVillage || Team.IsInArcherTower || !Team.RolesPosition(out _))
        {
            _time_count = 0;
            return;
        }
        _time_count += Runtime.Clock.Delta;
        if (_time_count <= _parame3.Time || !IsTeamThere()) return;
        _time_count = 0;
        CallMonster();
    }

    /// <summary>Whether any hero is near the middle of the team. This is asked only when an ally is due, since the search takes time.</summary>
    bool IsTeamThere()
    {
        Team.InCheckRadiuMonster(_actors, BattleLayers.Mask(BattleLayers.Role), GameActor.Type.ROLE);
        return _actors.Count > 0;
    }

    void CallMonster()
    {
        ally = new SceneObject("CallMonster", Object).Add<HallowsCreatMonster>();
        ally.Init(_parame3.Monster, _parame3.Live);
    }

    void DestoryCallMonster()
    {
        if (ally.Alive()) ally.DestorySelf();
    }
}

public sealed class HallowEvilEyes : HallowSummon
{
    public override DataHallowsType Type => DataHallowsType.EvilEyes;
}

public sealed class HallowMagicDragonHorn : HallowSummon
{
    public override DataHallowsType Type => DataHallowsType.MagicDragonHorn;
}
