using Mosslight.Engine;

/// <summary>Old Gnarl is rooted himself, and lets roots break out under everybody at once.</summary>
public class MonsterSkill2001 : MonsterSkillModeBoss
{
    public sealed class DataAttack
    {
        public float DamageScale, AttackDistance;
    }

    DataAttack _data = null!;

    [Bound] Template _bulletPrefab = null!;

    public override void Init(MonsterCon monster, DataMonsterItem info)
    {
        base.Init(monster, info);
        monster.Root();
    }

    protected override void InitSkill(int attack, int skill1, int skill2)
    {
        _data = Data<DataAttack>(attack);
        AttackDistance = _data.AttackDistance;
    }

    public override void DoAttackEffect(GameActor actor, int damage)
    {
        foreach (var hero in Foes())
            _bulletPrefab.Copy<MonsterAttack2001>(EffectManager.Instance.Object)
                .Fire(hero.WorldPosition, Damage(_data.DamageScale), AttackLayer, AttackType);
    }
}
