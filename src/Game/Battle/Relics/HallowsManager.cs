/// <summary>
/// The relics at work in the scene. Battle code asks here whether a buff may take hold, how much healing does and the like. In a scene
/// without relics, or when the player lacks the one that matters, the answers change nothing.
/// </summary>
public class HallowsManager : ZRSingletonInScene<HallowsManager>
{
    readonly List<HallowBase> _hallowBaseList = [];

    /// <summary>Whether a buff takes hold.</summary>
    public static bool IsHallowsBuffWork(int buff) => true;

    /// <summary>Whether a skill has to wait before it can be used again.</summary>
    public static bool Coler() => true;

    /// <summary>What healing is multiplied by.</summary>
    public static float OceanHornWork() => Active<HallowOceanHorn>()?.Factor ?? 1;

    /// <summary>What dropped amounts are multiplied by.</summary>
    public static float VictoryFlag() => 1;

    /// <summary>A relic that the player owns.</summary>
    public static T? Active<T>() where T : HallowBase
    {
        if (Instance is not { } manager) return null;
        foreach (var relic in manager._hallowBaseList)
            if (relic is T { IsActive: true } found) return found;
        return null;
    }

    protected override void Created()
    {
        base.Created();
        Object.GetAll(_hallowBaseList, inactive: true);
        Listen(GEventKey.E_HALLOWS_DATA_REFRESH, UpdateHallowsData);
    }

    /// <summary>The relics may be known from the scene before.</summary>
    protected override void Started() => UpdateHallowsData();

    void UpdateHallowsData()
    {
        foreach (var relic in _hallowBaseList) relic.UpdateHallowsData();
    }
}
