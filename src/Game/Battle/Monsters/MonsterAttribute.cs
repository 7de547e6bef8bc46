/// <summary>
/// A monster's values in a fight: those of its row in the table, as strong as the game mode makes them, with the bonuses of its buffs.
/// </summary>
public sealed class MonsterAttribute : ActorAttribute
{
    BuffCon _buff_con = null!;
    int _attack, _life, _config_attack, _config_life;

    public int ID { get; private set; }

    public void InitAttribute(DataMonsterItem info, BuffCon buffs)
    {
        (ID, _buff_con) = (info.ID, buffs);
        _attack = _config_attack = info.Damage;
        _life = _config_life = info.HP;
    }

    public void UpdateAttribute()
    {
        UpdateAttack();
        UpdateLife();
        MoveSpeed = 1 + Share(DataAttributeType.MoveSpeed);
        AttackSpeed = 1 + Share(DataAttributeType.AttackSpeed);
        ReduceDamage = AttributeBonusValue(DataAttributeType.ReduceDamage);
        ReduceDamagePecent = AttributeBonusValue(DataAttributeType.ReduceDamagePecent);
        TakeDamagePecent = AttributeBonusValue(DataAttributeType.TakeDamage);
    }

    /// <summary>Sets the attack to a multiple of the table's value: stages, floors and waves make monsters stronger.</summary>
    public void UpdateOriginAtk(float scale)
    {
        _attack = (int)(_config_attack * scale);
        UpdateAttack();
    }

    /// <summary>Sets the full health to a multiple of the table's value. The caller has to tell the health bar.</summary>
    public void UpdateOriginLife(float scale)
    {
        _life = (int)(_config_life * scale);
        UpdateLife();
    }

    public int AttributeBonusValue(DataAttributeType type) => _buff_con.AttributeValue(type);

    void UpdateAttack() =>
        Atk = WithBonus(_attack, AttributeBonusValue(DataAttributeType.Attack), AttributeBonusValue(DataAttributeType.AttackPecent));

    void UpdateLife() =>
        Life = WithBonus(_life, AttributeBonusValue(DataAttributeType.Life), AttributeBonusValue(DataAttributeType.LifePecent));

    float Share(DataAttributeType type) => GConfigData.Instance.DParameter.Pecent(AttributeBonusValue(type));
}
