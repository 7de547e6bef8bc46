using Mosslight.Engine;

/// <summary>Two orbs that circle their mage and hurt whom they touch.</summary>
public sealed class RoleSkill1304Skill2 : Component
{
    /// <summary>How fast the orbs go round at their usual speed, in degrees a second.</summary>
    const float UsualSpeed = 200;

    [Bound] Body _body = null!;
    [Bound] RoleSkill1304Skill2_buff _redTra = null!, _blueTra = null!;

    public void InitData(RoleSkill1304.DataSkill2 data, RoleCon mage)
    {
        _redTra.InitData(data, mage, data.Buff);
        _blueTra.InitData(data, mage, data.Buff2);
        _body.Spin = data.RotateRoundTime * UsualSpeed;
        Object.Active = true;
        Later(SetEnableSelf, data.BulletLife);
    }

    void SetEnableSelf() => Object.Active = false;
}

/// <summary>One of the two orbs. A foe is hit each time that he comes in touch with it.</summary>
public sealed class RoleSkill1304Skill2_buff : Component
{
    RoleSkill1304.DataSkill2 _data_skill2 = null!;
    RoleCon _roleCon = null!;
    int _self_buff;

    public void InitData(RoleSkill1304.DataSkill2 data, RoleCon mage, int buff) => (_data_skill2, _roleCon, _self_buff) = (data, mage, buff);

    protected override void ContactEnter(Collider other)
    {
        if (!ActorManager.Instance.GetActor(other.Object.Id, out var actor) || actor.IsDie || actor.ActorType != _roleCon.AttackType) return;
        int damage = (int)(_roleCon.Attribute.Atk * _data_skill2.DamageScale);
        actor.BeAttack(damage, false);
        actor.DoBuff(_self_buff, _roleCon.Attribute.Critical(damage, out _));
    }
}
