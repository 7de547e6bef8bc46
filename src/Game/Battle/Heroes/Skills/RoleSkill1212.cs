using Mosslight.Engine;

/// <summary>Briar, the dryad: her seeds heal friends and hurt foes, and moss covers all friends and heals them for a while.</summary>
public sealed class RoleSkill1212 : RoleSkill<RoleSkill1212.DataSkill1, DataSkill>
{
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>How much a seed heals, as a multiple of the hero's attack value.</summary>
        public float AddHpScale;
    }

    const int Seeds = 2;
    const int MeetsAll = 0, Heals = 1, Stings = 2;
    const float MossRadius = 10;

    [Bound] int _bullet_id1 = 12121, _bullet_id2 = 12122, AddHpEffectID = 1001;

    protected override bool IsSkill2First => true;

    protected override void Blow()
    {
        int damage = Roll(out bool isCritical);
        if (AttackTarget.Alive()) Seed(_bullet_id2, AttackTarget, damage, isCritical, MeetsAll);
    }

    protected override bool Skill1()
    {
        var near = ActorManager.Instance.ActorInCircle(At, AttackDistance);
        near.RemoveAll(actor => actor == Role || (actor.ActorType != Role.ActorType && actor.ActorType != AttackType));
        bool isForAll = near.Count <= Seeds;
        for (int i = 0; i < Seeds && near.Count > 0; i++)
        {
            var goal = isForAll ? near[0] : Pick(near);
            near.Remove(goal);
            int roll = Roll(out bool isCritical);
            if (goal.ActorType == AttackType) Seed(_bullet_id2, goal, Scaled(roll, Data1.DamageScale), isCritical, Stings);
            else Seed(_bullet_id1, goal, Scaled(roll, Data1.AddHpScale), isCritical, Heals);
        }
        return true;
    }

    /// <summary>Chooses at random at whom a seed flies. If it would be a friend, the weakest friend gets it.</summary>
    GameActor Pick(List<GameActor> near)
    {
        var goal = near[Runtime.Clock.Random.Next(near.Count)];
        return goal.ActorType == AttackType ? goal : near.Where(actor => actor.ActorType != AttackType).MinBy(actor => actor.Attribute?.Life)!;
    }

    void Seed(int bullet, GameActor goal, int damage, bool isCritical, int flag) =>
        BulletManager.Fire(Shot(bullet, goal, damage, isCritical, DataBlow) with
        {
            ExtraData = new BulletAttackFl.AttackSKill { Flag = flag, AddHpScale = Data1.AddHpScale, actor = Role, AttackGoals = goal },
        });

    protected override bool Skill2()
    {
        foreach (var friend in Allies(MossRadius))
        {
            friend.DoBuff(Data2!.Buff, Atk);
            friend.AddEffect(AddHpEffectID, friend.BodyOffset);
        }
        return true;
    }
}
