using System.Numerics;

/// <summary>
/// What a magic scroll does to monsters in reach or to all heroes. It grows stronger with the level of the player's alchemy pot.
/// <para>To add one: derive, add the class to <see cref="UIMagicScroll.SkillOf"/>, and describe the scroll in Item, SkillParam and Alchemy.
/// Parameter's MagicScrollArr gives it a place on the bar.</para>
/// </summary>
/// <typeparam name="T">The record of the skill's parameters.</typeparam>
public abstract class UIMagicScrollSkillBase<T>(int skill, string effect) : IMagicScrollSkill
{
    protected static RoleManager Team => RoleManager.Instance;

    public void Effect()
    {
        var config = GConfigData.Instance;
        int level = config.DAlchemyUpgrade.Info(GUserData.Instance.DAlchemy.AlchemyLevel)?.MagicScroll ?? 1;
        var middle = Middle; // before anybody falls
        DoEffect(config.DSkill.GetSkillData<T>(skill + level - 1));
        if (GAAAssetUtil.Instance.PrefabSync(effect)?.Copy() is { } shown) shown.WorldPosition = middle;
    }

    /// <summary>Where the scroll's picture appears.</summary>
    protected virtual Vector2 Middle => Team.TeamPosition;

    protected abstract void DoEffect(T data);

    protected static List<GameActor> Monsters()
    {
        var found = new List<GameActor>();
        Team.InCheckRadiuMonster(found, BattleLayers.Mask(BattleLayers.Monster), GameActor.Type.MONSTER);
        return found;
    }

    /// <summary>The middle of the monsters in reach; without any, that of the heroes' reach.</summary>
    protected static Vector2 AmongMonsters()
    {
        var monsters = Monsters();
        var sum = Vector2.Zero;
        foreach (var monster in monsters) sum += monster.WorldPosition;
        return monsters.Count > 0 ? sum / monsters.Count : Team.CheckCenter;
    }

    /// <param name="share">The part to take, in ten-thousandths.</param>
    protected static int Part(int value, int share) => (int)((long)value * share * 0.0001f);
}

public interface IMagicScrollSkill
{
    void Effect();
}

/// <summary>Frost: freezes all monsters in reach but bosses.</summary>
public sealed class UIMagicScrollSkillFrom2500() : UIMagicScrollSkillBase<UIMagicScrollSkillFrom2500.DataSkillLv1>(SKILL_ID, "once_burst_ice")
{
    public const int SKILL_ID = 60001;
    public sealed class DataSkillLv1 { public int Buff; }

    protected override Vector2 Middle => AmongMonsters();

    protected override void DoEffect(DataSkillLv1 data)
    {
        foreach (var monster in Monsters())
            if (monster is not MonsterCon { IsBoss: true }) monster.DoBuff(data.Buff, 0);
    }
}

/// <summary>Meteors that hurt all monsters in reach. The stronger the heroes, the higher the damage.</summary>
public sealed class UIMagicScrollSkillFrom2501() : UIMagicScrollSkillBase<UIMagicScrollSkillFrom2501.DataSkillLv1>(SKILL_ID, "once_starfall")
{
    public const int SKILL_ID = 60101;
    public sealed class DataSkillLv1 { public int Rate; }

    protected override Vector2 Middle => AmongMonsters();

    protected override void DoEffect(DataSkillLv1 data)
    {
        int damage = Part(Team.GetAverageAttack(), data.Rate);
        foreach (var monster in Monsters()) monster.BeAttack(damage, false);
    }
}

/// <summary>Fury: all heroes hit harder for a while.</summary>
public sealed class UIMagicScrollSkillFrom2502() : UIMagicScrollSkillBase<UIMagicScrollSkillFrom2502.DataSkillLv1>(SKILL_ID, "once_burst_fire")
{
    public const int SKILL_ID = 60201;
    public sealed class DataSkillLv1 { public int Buff; }

    protected override void DoEffect(DataSkillLv1 data) => Team.AliveRoles.ForEach(hero => hero.DoBuff(data.Buff, 0));
}

/// <summary>Heals all heroes by a part of their full health.</summary>
public sealed class UIMagicScrollSkillFrom2503() : UIMagicScrollSkillBase<UIMagicScrollSkillFrom2503.DataSkillLv1>(SKILL_ID, "ground_healing_ring")
{
    public const int SKILL_ID = 60301;
    public sealed class DataSkillLv1 { public int RecoverMaxHpPercent; }

    protected override void DoEffect(DataSkillLv1 data) =>
        Team.AliveRoles.ForEach(hero => hero.AddHP(Part(hero.RoleAttribute.Life, data.RecoverMaxHpPercent)));
}

/// <summary>A ward: all heroes take less damage for a while.</summary>
public sealed class UIMagicScrollSkillFrom2504() : UIMagicScrollSkillBase<UIMagicScrollSkillFrom2504.DataSkillLv1>(SKILL_ID, "once_burst_holy")
{
    public const int SKILL_ID = 60401;
    public sealed class DataSkillLv1 { public int Buff; }

    protected override void DoEffect(DataSkillLv1 data) => Team.AliveRoles.ForEach(hero => hero.DoBuff(data.Buff, 0));
}

/// <summary>Frees all heroes from harmful effects, and makes them immune to new ones for a while.</summary>
public sealed class UIMagicScrollSkillFrom2505() : UIMagicScrollSkillBase<UIMagicScrollSkillFrom2505.DataSkillLv1>(SKILL_ID, "once_burst_magic")
{
    public const int SKILL_ID = 60501;
    public sealed class DataSkillLv1 { public int Buff; }

    protected override void DoEffect(DataSkillLv1 data) => Team.AliveRoles.ForEach(hero =>
    {
        hero.DelAllBuff();
        hero.DoBuff(data.Buff, 0);
    });
}
