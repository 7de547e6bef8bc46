using Mosslight.Engine;

/// <summary>The storm over the Thunder Forest: now and then it strikes everybody near the team, friend and foe, until the fight is decided.</summary>
public class ThunderboltForestManager : GameBehaviour
{
    public sealed class DataEffectSkill
    {
        /// <summary>The damage in ten-thousandths of the victim's full health.</summary>
        public int DamageLife;

        /// <summary>Seconds between two strikes.</summary>
        public float CD;
    }

    readonly List<BulletCloud> _bulletList = [];
    readonly List<GameActor> targets = [];

    [Bound] float attackRadius;

    /// <summary>The clouds. All play at once, and the first one says when the lightning strikes.</summary>
    [Bound] ThunderblotForestEffect[] _effects = [];
    [Bound] int _cloudSkillId;
    [Bound] Template _bulletPrefab = null!;

    DataEffectSkill _dataSkill = null!;
    bool isPaused;

    protected override void Started()
    {
        _dataSkill = GConfigData.Instance.DSkill.GetSkillData<DataEffectSkill>(_cloudSkillId);
        _effects[0].OnAttack += AttackActor;
        _effects[0].OnAttackEnd += InvokeAttack;
        Listen(GEventKey.E_UI_DUNGEON_FINISH, FinishGame);
        Listen(GEventKey.E_BOSS_START_COUNT_STOP, () => isPaused = true);
        Listen(GEventKey.E_BOSS_START_COUNT_CONTINUE, () => isPaused = false);
        InvokeAttack();
    }

    protected override void Step()
    {
        if (Runtime.Service<Cameras>().Main is { } camera) Object.WorldPosition = camera.Object.WorldPosition;
    }

    void InvokeAttack() => Later(SetTimeoutAttack, _dataSkill.CD);

    /// <summary>Lets the clouds strike, or waits once more if the fight is paused.</summary>
    void SetTimeoutAttack()
    {
        if (isPaused) InvokeAttack();
        else foreach (var effect in _effects) effect.Attack();
    }

    void AttackActor()
    {
        if (isPaused) return;
        ActorManager.Instance.ActorInCircle(targets, RoleManager.Instance.CheckCenter, attackRadius, GConfig.Instance.AttackActorLayer);
        while (_bulletList.Count < targets.Count) _bulletList.Add(_bulletPrefab.Copy<BulletCloud>(EffectManager.Instance.Object));
        for (int i = 0; i < targets.Count; i++) _bulletList[i].Fire(targets[i], _dataSkill.DamageLife);
    }

    void FinishGame()
    {
        _effects[0].OnAttack -= AttackActor;
        _effects[0].OnAttackEnd -= InvokeAttack;
        CancelLater(SetTimeoutAttack);
    }
}
