/// <summary>
/// A hero's values in a fight. The player's heroes get all bonuses that the player has developed, and those of their buffs; a hero who
/// fights for the monsters gets those of his buffs only; an opponent in the arena has what that opponent has developed.
/// </summary>
public sealed class RoleAttribute(BuffCon buffs) : ActorAttribute
{
    /// <summary>The damage of any hero's critical hit before bonuses, in ten-thousandths of an ordinary hit's.</summary>
    const int BaseCriticalDamage = 15000;

    bool isLevelGiven;

    public int ID { get; private set; }
    public DHeroProfessions Professions { get; private set; }
    public int Level { get; private set; } = 1;
    public int StarLevel { get; private set; }

    /// <summary>Whether the hero, own or lent, fights for the player and gets the player's bonuses.</summary>
    public bool IsHero { get; private set; } = true;
    public bool IsArenaRole { get; private set; }

    static GConfigData Config => GConfigData.Instance;
    static GUserData Player => GUserData.Instance;

    public void InitAttribute(int hero)
    {
        ID = hero;
        Professions = Config.DHero.HeroProfessions(hero);
    }

    /// <summary>Takes over the level that the player's hero has by now. Heroes who are lent keep theirs.</summary>
    public void UpdateLevel()
    {
        if (IsHero && !isLevelGiven && Player.DHero.UserHeroInfo(ID, out var own)) (Level, StarLevel) = (own.Level, own.StarLevel);
    }

    public void SetLevel(int level)
    {
        Level = level;
        isLevelGiven = true;
        RefreshAttribute();
    }

    public void UpdateAttributeAsMonster(int level)
    {
        IsHero = false;
        SetLevel(level);
    }

    /// <param name="index">The hero's place among those of the current opponent.</param>
    public void UpdateAttributeAsArenaEnemyRole(int index)
    {
        var hero = Player.DArena.CurrentChallengeData!.heroes[index];
        (IsHero, IsArenaRole, StarLevel) = (false, true, hero.StarLevel);
        SetLevel(hero.Level);
    }

    public void RefreshAttribute()
    {
        Atk = Grown(Config.DHero.HeroLevelAttack(ID, Level), DataAttributeType.Attack, DataAttributeType.AttackPecent);
        Life = Grown(Config.DHero.HeroLevelLife(ID, Level), DataAttributeType.Life, DataAttributeType.LifePecent);
        MoveSpeed = Speed(DataAttributeType.MoveSpeed);
        AttackSpeed = Speed(DataAttributeType.AttackSpeed);
        CriticalHitRate = AttributeBonusValue(DataAttributeType.CriticalHitRate);
        CriticalDamage = BaseCriticalDamage + AttributeBonusValue(DataAttributeType.CriticalDamage);
        Evade = AttributeBonusValue(DataAttributeType.Evade);
        Bloodsucking = AttributeBonusValue(DataAttributeType.Bloodsucking);
        ReduceDamage = AttributeBonusValue(DataAttributeType.ReduceDamage);
        ReduceDamagePecent = AttributeBonusValue(DataAttributeType.ReduceDamagePecent);
        TakeDamagePecent = AttributeBonusValue(DataAttributeType.TakeDamage);
    }

    public int AttributeBonusValue(DataAttributeType type)
    {
        if (IsArenaRole)
        {
            var arena = Player.DArena;
            return arena.HeroAttributeBonusValue(ID, Professions, type, true) + arena.AttributeBonusValueTeam(ID, Professions, type, true)
                + arena.EquipAttributeBonusValue(type) + arena.GoddessWishAttributeBonusValue(type) + arena.GemAttributeBonusValue(type);
        }
        int bonus = buffs.AttributeValue(type);
        if (!IsHero) return bonus;
        return bonus + Player.DHero.AttributeBonusValue(ID, Professions, type, true)
            + Player.DHero.AttributeBonusValueTeam(ID, Professions, type, true) + Player.DEquip.EquipAttributeBonusValue(type)
            + Player.DGoddessWish.GWAttributeBonusValue(type) + Player.DGem.GemAttributeBonusValue(type)
            + Config.DHallowsEffect.HallowsAttributeBonusValue(type) + Config.DHallows.RefineBonus(type);
    }

    int Grown(int value, DataAttributeType flat, DataAttributeType share) =>
        WithBonus(value, AttributeBonusValue(flat), AttributeBonusValue(share));

    float Speed(DataAttributeType type) => MathF.Max(0, 1 + Config.DParameter.Pecent(AttributeBonusValue(type)));
}
