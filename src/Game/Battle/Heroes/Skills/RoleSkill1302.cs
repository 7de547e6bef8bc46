using Mosslight.Engine;

/// <summary>
/// Marina, the sea singer: sends fish that heal the friends around the weakest one, and a song that heals all and ends harmful buffs.
/// </summary>
public sealed class RoleSKill1302 : RoleSkill<RoleSKill1302.DataSkill1, RoleSKill1302.DataSkill2>
{
    public sealed class DataSkill1 : DataSkill
    {
        public float AddHpScale;

        /// <summary>How many fish are sent.</summary>
        public int TanCount;

        /// <summary>Seconds from one fish to the next.</summary>
        public float InTerval;
    }

    public sealed class DataSkill2 : DataSkill
    {
        public float AddHpScale;
    }

    [Bound] int _bullet_id = 13020, _bullet_id_skill1 = 13021, _effect_id_skill2 = 3022, AddHpEffectID = 1001;

    GameActor? _addhp_actor;
    int _skill_1_bullet_count;

    protected override void Blow() => Shoot(_bullet_id);

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        if (e.Name != "skill_2_start") return;
        Second.Restart(); // an interrupted song counts as used, since it ends harmful buffs at once
        Role.AddEffect(_effect_id_skill2, Role.FootOffset);
        foreach (var friend in Allies(Data2!.EffectiveRadiu)) friend.DelAllBuff();
    }

    protected override bool Skill1()
    {
        _skill_1_bullet_count = 0;
        _addhp_actor = ActorManager.Instance.MinHpActor(At, Data1.EffectiveRadiu, AttackLayer, Role.ActorType);
        Every(AddHp, 0, Data1.InTerval);
        return true;
    }

    void AddHp()
    {
        if (++_skill_1_bullet_count > Data1.TanCount || !_addhp_actor.Alive())
        {
            CancelLater(AddHp);
            return;
        }
        int life = Scaled(Roll(out _), Data1.AddHpScale);
        BulletManager.Fire(Area(_bullet_id_skill1, _addhp_actor.HitPoint, life, false) with
        {
            TargetType = Role.ActorType,
            ExtraData = new BulletCalltofollow.SKill1
            {
                actor = _addhp_actor, Is_In_Together = 1, BulletLife = Data1.BulletLife, Attack_Radiu = Data1.EffectiveRadiu,
            },
        });
    }

    protected override bool Skill2()
    {
        int life = Scaled(Roll(out _), Data2!.AddHpScale);
        foreach (var friend in Allies(Data2.EffectiveRadiu)) Heal(friend, life, AddHpEffectID);
        return true;
    }
}
