using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Voss Gatekeeper opens gates through which monsters come, and marks a hero: nothing heals the marked one while his life runs out, and
/// if that kills him, a monster rises in his place.
/// </summary>
public class MonsterSkill1093 : MonsterSkill<MonsterSkill1093.DataSkill1, MonsterSkill1093.DataSkill2>
{
    const float StrollRadius = 2, ShortestRest = 5, LongestRest = 10;

    /// <summary>Seconds until a summoned monster that has fallen is removed. It never comes back to life.</summary>
    const float Gone = 5;

    /// <summary>The values that the tables give for the gates.</summary>
    public sealed class DataSkill1 : DataSkill
    {
        public int GateNumber;

        /// <summary>Seconds that the gates stay open, and seconds between two monsters from the same gate.</summary>
        public float GateEffectTime, MonsterInterval;
        public float GateDistance;

        /// <summary>The ids of the monsters that may come through the gates.</summary>
        public int[] MonsterID = [];
    }

    /// <summary>The values that the tables give for the mark on a hero.</summary>
    public sealed class DataSkill2 : DataSkill
    {
        public float Time, DamageInterval;

        /// <summary>The share of his full health that the marked hero loses at each interval, in ten-thousandths.</summary>
        public int DamagePecent;

        /// <summary>The id of the monster that appears where the mark has killed a hero; 0 for none.</summary>
        public int Monster;
        public float TimeWarn;
    }

    sealed class DataSkill2DamageInfo(GameActor actor, SceneObject effect)
    {
        public readonly GameActor Actor = actor;
        public readonly SceneObject Effect = effect;
        public float Time, DamageInterval;
    }

    readonly List<Monster1093Gate> _skill_1_gates = [];
    readonly List<DataSkill2DamageInfo> _skill_2_damages = [];
    readonly List<MonsterCon> _monsters = [];

    [Bound] Template _prefab_gate = null!;
    [Bound] Template _prefab_skill_2_effect = null!;
    [Bound] int _ani_skill_1_pre = MonsterSpineAnimation.FirstSkill;
    [Bound] int _ani_skill_1_use = MonsterSpineAnimation.FirstSkill + 1;
    [Bound] int _ani_skill_1_end = MonsterSpineAnimation.FirstSkill + 2;
    [Bound] int _ani_skill_2 = MonsterSpineAnimation.FirstSkill + 3;

    protected override void Step()
    {
        if (Monster.IsDie) return;
        float seconds = Runtime.Clock.Delta;
        base.Step();
        for (int i = _skill_2_damages.Count - 1; i >= 0; i--)
            if (!Drain(_skill_2_damages[i], seconds)) EndMark(i);
    }

    public override bool Attack()
    {
        if (Second.IsReady)
        {
            Warned = Warning.Circle(Place, Data2.AttackDistance, Data2.TimeWarn);
            return Cast(_ani_skill_2, Second);
        }
        if (!First.IsReady) return base.Attack();
        return IsInReach(Data1.AttackDistance) && Cast(_ani_skill_1_pre, First);
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        if (e.Name == "skill_2_effect") MarkSomebody();
    }

    protected override void AnimaionComplete(string clip)
    {
        if (clip == Model.AnimationName(_ani_skill_1_pre)) OpenGates();
        else if (clip == Model.AnimationName(_ani_skill_1_end)) EndCast();
    }

    // The gates

    void OpenGates()
    {
        Model.PlaySkill(_ani_skill_1_use, true);
        for (int i = 0; i < Data1.GateNumber; i++)
        {
            var gate = _prefab_gate.Copy<Monster1093Gate>(EffectManager.Instance.Object);
            gate.ActionEffect = CallMonster;
            gate.StartGate(Place, Aim.Turn(new(Data1.GateDistance, 0), 360f / Data1.GateNumber * i), Data1.MonsterInterval);
            _skill_1_gates.Add(gate);
        }
        Later(Skill1End, Data1.GateEffectTime);
    }

    void Skill1End()
    {
        CloseGates();
        Model.PlaySkill(_ani_skill_1_end, false);
    }

    void CloseGates()
    {
        CancelLater(Skill1End);
        foreach (var gate in _skill_1_gates)
            if (gate.Alive()) gate.EndGate();
        _skill_1_gates.Clear();
    }

    void CallMonster(Vector2 at)
    {
        int[] kinds = Data1.MonsterID;
        if (kinds.Length > 0) CallMonster(kinds[Runtime.Clock.Random.Next(kinds.Length)], at);
    }

    void CallMonster(int id, Vector2 at)
    {
        if (id == 0) return;
        MonsterManager.Instance.CreateMonster(id, at, Monster.Object.Parent!, monster =>
        {
            monster.InitMove(StrollRadius, ShortestRest, LongestRest);
            monster.MoveCon.Land(); // the gate may hang over a wall
            monster.OnDie = fallen =>
            {
                _monsters.Remove(fallen);
                fallen.Object.Destroy(Gone);
            };
            _monsters.Add(monster);
        });
    }

    // The mark

    /// <summary>Marks one of the heroes in reach who bear no mark yet.</summary>
    void MarkSomebody()
    {
        var near = Foes(Data2.AttackDistance);
        near.RemoveAll(hero => _skill_2_damages.Exists(mark => mark.Actor == hero));
        if (near.Count == 0) return;
        var victim = near[Runtime.Clock.Random.Next(near.Count)];
        var effect = _prefab_skill_2_effect.Copy(victim.Object);
        effect.Position = victim.HeadTopOffset;
        victim.DisableAddHp = true;
        _skill_2_damages.Add(new(victim, effect) { Time = Data2.Time, DamageInterval = Data2.DamageInterval });
    }

    /// <summary>Lets a marked hero lose health at intervals.</summary>
    /// <returns>Whether the mark stays on him.</returns>
    bool Drain(DataSkill2DamageInfo mark, float seconds)
    {
        if (!mark.Actor.Alive() || mark.Actor.IsDie) return false;
        mark.Time -= seconds;
        mark.DamageInterval -= seconds;
        if (mark.Time <= 0) return false;
        if (mark.DamageInterval > 0) return true;
        mark.DamageInterval = Data2.DamageInterval;
        mark.Actor.BeAttackFullLifePecent(Data2.DamagePecent);
        if (!mark.Actor.IsDie) return true;
        CallMonster(Data2.Monster, mark.Actor.WorldPosition);
        return false;
    }

    void EndMark(int i)
    {
        var mark = _skill_2_damages[i];
        _skill_2_damages.RemoveAt(i);
        if (mark.Actor.Alive()) mark.Actor.DisableAddHp = false;
        if (mark.Effect.Alive()) mark.Effect.Destroy();
    }

    void EndMarks()
    {
        for (int i = _skill_2_damages.Count - 1; i >= 0; i--) EndMark(i);
    }

    public override void Interrupt()
    {
        CloseGates();
        base.Interrupt();
    }

    /// <summary>Removes the summoned monsters, and ends the marks on heroes.</summary>
    public override void Die()
    {
        base.Die();
        foreach (var monster in _monsters)
            if (monster.Alive()) monster.Object.Destroy();
        _monsters.Clear();
        EndMarks();
    }

    protected override void Destroyed()
    {
        EndMarks();
        CloseGates();
        base.Destroyed();
    }
}
