using Mosslight.Engine;

/// <summary>Bulwark stands behind a barrier that swallows hits. When it breaks, he is stunned and can be hurt for a while.</summary>
public class MonsterSkill2101 : MonsterSkillModeBoss
{
    public sealed class DataAttack
    {
        public float AttackDistance, DamageScale, EffectiveRadiu;
    }

    public sealed class DataSkill
    {
        /// <summary>How many hits the barrier swallows before it breaks.</summary>
        public int AvoidInjuryNum;

        /// <summary>The buffs that the monster gets when the barrier breaks. Once the monster is no longer stunned, the barrier comes back.</summary>
        public int Buff1, Buff2;
    }

    DataAttack _dataAttack = null!;
    DataSkill _dataSkill = null!;

    [Bound] ShieldEffect _shieldEffect = null!;

    protected override void InitSkill(int attack, int skill1, int skill2)
    {
        _dataAttack = Data<DataAttack>(attack);
        _dataSkill = Data<DataSkill>(skill1);
        AttackDistance = _dataAttack.AttackDistance;
        _shieldEffect.Init(_dataSkill.AvoidInjuryNum);
        _shieldEffect.HideAction += HideShield;
        ShowShield();
    }

    public override void DoAttackEffect(GameActor actor, int damage) => CloseAttack(
        Place, actor.WorldPosition, Damage(_dataAttack.DamageScale), AttackDistance, _dataAttack.EffectiveRadiu, 0);

    public override void BeAttack(int damage, bool isMiss) => _shieldEffect.Subtract(1);

    public override void BuffUpdate()
    {
        if (!Monster.IsDie && !Monster.BeAttackMiss && !Monster.IsHasBuff(DataBuffType.Vertigo)) ShowShield();
    }

    void ShowShield()
    {
        _shieldEffect.Show();
        Monster.BeAttackMiss = true;
    }

    void HideShield()
    {
        Monster.BeAttackMiss = false;
        Monster.DoBuff(_dataSkill.Buff1, 0);
        Monster.DoBuff(_dataSkill.Buff2, 0);
    }
}
