/// <summary>For monsters whose plain attack is a blow at the place where the target stands.</summary>
public abstract class MonsterSkillClose : MonsterSkill
{
    protected DataSkillAtatck _data_attack = null!;

    protected override void InitSkill(int attack, int skill1, int skill2)
    {
        _data_attack = Data<DataSkillAtatck>(attack);
        AttackDistance = _data_attack.AttackDistance;
    }

    public override void DoAttackEffect(GameActor actor, int damage) =>
        CloseAttack(Place, actor.WorldPosition, damage, AttackDistance, _data_attack.EffectiveRadiu, 0);
}
