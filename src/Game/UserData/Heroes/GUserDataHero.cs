using System.Diagnostics.CodeAnalysis;

/// <summary>The player's heroes: who they are, how far they have come, what that adds to their strength, and their teams.</summary>
public partial class GUserDataHero(GUserData root) : GUserDataBase(root)
{
    /// <summary>The hero who is in the team only during the game's opening.</summary>
    const int OpeningHero = 401;

    readonly OrderedDictionary<int, UserData.Hero> _dic_heros = [];

    static GConfigData Config => GConfigData.Instance;

    /// <summary>The highest level that a hero of this player has had.</summary>
    public int HeroMaxLevel { get; private set; }

    public override void Init()
    {
        DataClear();
        CreateTeams();
        var parameter = Config.DParameter;
        Start(parameter.HeroInit, UserData.TeamType.World);
        foreach (int hero in parameter.StartLevelHero) Start(hero, UserData.TeamType.Guid);
    }

    public override void DataLoad()
    {
        foreach (var hero in Data.Heros) _dic_heros[hero.ID] = hero;
        if (Root.DPlayer.EventNumber(UserData.EventType.StartLevel) > 0) Remove401();
        foreach (var hero in Data.Heros)
            if (IsHasHero(hero.ID)) Config.DHero.DoHeroEffectInit(hero.ID, hero.Level, hero.StarLevel);
        LoadTeams();
        TeamMaxUpdate();
        CalculateAttributeBonus();
        UpdateUserHeroMaxLevel();
    }

    public override void DataClear()
    {
        _dic_heros.Clear();
        HeroMaxLevel = 0;
        ClearTeams();
        ClearBonuses();
    }

    public bool IsHasHero(int id) => _dic_heros.ContainsKey(id);
    public List<int> UserHeros() => [.. _dic_heros.Keys];
    public int UserHeroNumber() => _dic_heros.Count;
    public bool UserHeroInfo(int id, [MaybeNullWhen(false)] out UserData.Hero hero) => _dic_heros.TryGetValue(id, out hero);

    public int UserOrangeHeroNumber()
    {
        int number = 0;
        foreach (int id in _dic_heros.Keys)
            if (Config.DHero.Info(id).Quality == DataQuality.Orange) number++;
        return number;
    }

    /// <summary>How many fragments of a hero are in the bag. The player need not have the hero.</summary>
    public int HeroFragment(int hero_id) => Root.DItem.ItemValue(Config.DHero.HeroFragment(hero_id));

    /// <summary>Gives the player a new hero. One whom he has already stays as he is.</summary>
    public void UnlockHero(int id)
    {
        if (!_dic_heros.TryAdd(id, new UserData.Hero { ID = id, Level = 1 })) return;
        Config.DHero.DoHeroEffectInit(id, 1, 0);
        CalculateAttributeBonus();
        Root.DTask.TaskEvent(DataTaskTargetType.Hero, (int)DataTaskHeroType.Unlock, 0, 1);
        Root.DUnlock.DoUnlockEvent(DataUnlockInfoType.HeroNumber);
        Root.DUnlock.DoUnlockEvent(DataUnlockInfoType.HeroOrangeNumber);
        Post(GEventKey.E_HERO_UNLOCK);
    }

    public void Remove401() => _dic_heros.Remove(OpeningHero);

    public void UpdateUserHeroMaxLevel()
    {
        foreach (var hero in _dic_heros.Values) HeroMaxLevel = Math.Max(HeroMaxLevel, hero.Level);
    }

    /// <summary>Whether a hero of this level can go up one more: the player's own level allows it, and the price is in the bag.</summary>
    public bool IsHeroCanUp(int hero_id, int level)
    {
        if (Config.DHero.IsMaxLevel(level) || !Config.DHero.IsHeroUpgradePlayerLevel(level)) return false;
        foreach (var cost in Config.DHero.HeroUpgradeConsumeList(level + 1))
            if (!Root.DItem.IsItemEnough(cost.ID, cost.Value)) return false;
        return true;
    }

    public bool IsHeroCanUp(int hero_id) => UserHeroInfo(hero_id, out var hero) && IsHeroCanUp(hero_id, hero.Level);

    public bool IsHasHeroCanUp()
    {
        foreach (int id in _dic_heros.Keys)
            if (IsHeroCanUp(id)) return true;
        return false;
    }

    public bool IsHeroCanUpStar(int hero_id) => UserHeroInfo(hero_id, out var hero)
        && !Config.DHeroStar.IsMaxStarLevel(hero.StarLevel)
        && HeroFragment(hero_id) >= Config.DHeroStar.HeroUpgradeDebris(hero.StarLevel);

    public bool IsHasHeroCanUpStar()
    {
        foreach (int id in _dic_heros.Keys)
            if (IsHeroCanUpStar(id)) return true;
        return false;
    }

    public void ServerHeroUpgrade(int id, System.Action? ac)
    {
        Spend<Response.HeroUpgrade>((ok, error) => ServerHero.Instance.Upgrade(id, ok, error), reply =>
        {
            if (!reply.result || !UserHeroInfo(id, out var hero))
            {
                Tip("upgrade_failed");
                return;
            }
            hero.Level++;
            UpdateUserHeroMaxLevel();
            Config.DHero.DoHeroUpgrade(id, hero.Level);
            Post(GEventKey.E_HERO_UPGRADE, id);
            Root.DoReward(reply.consume ?? []);
            TeamPowerUpdate();
            ac?.Invoke();
        }, isOverlayFirst: true, isStep: true);
    }

    public void ServerHeroUpgradeStar(int id, System.Action? ac)
    {
        Spend<Response.HeroUpgradeStar>((ok, error) => ServerHero.Instance.UpgradeStar(id, ok, error), reply =>
        {
            if (reply.cost is not { Count: > 0 } || !UserHeroInfo(id, out var hero))
            {
                Tip("upgrade_failed");
                return;
            }
            hero.StarLevel++;
            Config.DHero.DoHeroUpgradeStar(id, hero.StarLevel);
            Post(GEventKey.E_HERO_UPGRADE, id);
            Post(GEventKey.E_HERO_FRAMENT_UPDATE, id);
            Root.DoReward(reply.cost);
            TeamPowerUpdate();
            ac?.Invoke();
        }, isOverlayFirst: true, isStep: true);
    }

    /// <summary>Makes a hero out of fragments. The hero comes with the reply, as an item.</summary>
    public void HeroFragmentSynthesis(int hero_id, System.Action? suc)
    {
        Spend<Response.HeroFragmentSynthesis>((ok, error) => ServerHero.Instance.HeroFragmentSynthesis(hero_id, ok, error), reply =>
        {
            Root.DoReward(reply.cost ?? [], _is_show_get_tip: false);
            suc?.Invoke();
        }, isOverlayFirst: true);
    }

    void Start(int hero, UserData.TeamType team)
    {
        _dic_heros[hero] = new UserData.Hero { ID = hero, Level = 1 };
        AddTeamMember(team, hero);
    }
}
