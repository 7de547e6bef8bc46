using System.Numerics;

/// <summary>
/// The relics at work in the scene. Battle code asks here whether a buff may take hold, how much healing does and the like. In a scene
/// without relics, or when the player lacks the one that matters, the answers change nothing. Most relics whose work is done elsewhere,
/// such as those for offline rewards, have no part here.
/// </summary>
public class HallowsManager : ZRSingletonInScene<HallowsManager>
{
    /// <summary>How much higher a relic's number is than that of its effect: effects are numbered from 1, relics from 6000.</summary>
    const int BeforeFirst = 5999;

    readonly List<HallowBase> _hallowBaseList = [];

    /// <summary>Whether the player's relics let a buff take hold. If several relics ward off its kind, the first one decides.</summary>
    public static bool IsHallowsBuffWork(int buff)
    {
        if (Current is not { } manager) return true;
        var type = GConfigData.Instance.DBuff.Info(buff).Type;
        foreach (var relic in manager._hallowBaseList)
            if (relic is HallowBuffBlocker { IsActive: true } blocker && blocker.BuffTypes == type) return blocker.IsTakingHold();
        return true;
    }

    /// <summary>Whether a skill has to wait before it can be used again. With the clover, each call leaves it to chance.</summary>
    public static bool Coler() => Active<HallowClover>()?.IsNeedCD() ?? true;

    /// <summary>What healing is multiplied by.</summary>
    public static float OceanHornWork() => Active<HallowOceanHorn>()?.Factor ?? 1;

    /// <summary>What the amounts of dropped items are multiplied by.</summary>
    public static float VictoryFlag() => Active<HallowVictoryFlag>()?.IncreaseRate() ?? 1;

    /// <summary>The numbers in the description of an effect, by the effect's own number; none if its relic has no part here.</summary>
    public static float[] ParameArry(int effect)
    {
        if (Current is { } manager)
            foreach (var relic in manager._hallowBaseList)
                if ((int)relic.Type == effect + BeforeFirst) return relic.ParameArry;
        return [];
    }

    /// <summary>The relic of this class, or null if the player does not own it.</summary>
    public static T? Active<T>() where T : HallowBase
    {
        if (Current is not { } manager) return null;
        foreach (var relic in manager._hallowBaseList)
            if (relic is T { IsActive: true } found) return found;
        return null;
    }

    protected override void Created()
    {
        base.Created();
        Object.GetAll(_hallowBaseList, inactive: true);
        Listen(GEventKey.E_HALLOWS_DATA_REFRESH, UpdateHallowsData);
        Listen<RoleCon>(GEventKey.E_HALLOWS_HEACY_SHIP_ANCHOR, hero => Active<HallowHeavyShipAnchor>()?.IsVertigo(hero));
        Listen(GEventKey.E_HALLOWS_VOODOO, () => Active<HallowVoodoo>()?.BuffEffect());
        Listen<int>(GEventKey.E_HALLOWS_CROSS, hero => Active<HallowHolyCross>()?.IsRelife(hero));
        Listen<Vector2[]>(GEventKey.E_HALLOWS_PIGGY_BANK, places => Active<HallowPiggyBank>()?.KillMonster(places[0]));
    }

    /// <summary>Sets up the player's relics as last known, and fetches them anew from the server.</summary>
    protected override void Started()
    {
        UpdateHallowsData();
        if (GUserData.Instance.IsLoadData) GUserData.Instance.DHallows.ServerEnterHallowsUI(null);
    }

    void UpdateHallowsData()
    {
        foreach (var relic in _hallowBaseList) relic.UpdateHallowsData();
        if (RoleManager.IsInitialized) RoleManager.Instance.UpdateHeroAttribute();
    }
}
