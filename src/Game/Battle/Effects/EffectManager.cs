using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Finds the templates of effects by number. To add one: draw it as a puppet in <c>fx/</c> and give it a row in GAAConfig's Effects. There
/// the template <c>fx_NAME</c> repeats the drawing until the effect is removed, and <c>once_NAME</c> plays it a single time.
/// </summary>
public class EffectManager : ZRSingletonInScene<EffectManager>
{
    [Bound] NodePool<HitMark> _prefab_hit = null!;

    /// <summary>Marks the place where a hit has landed.</summary>
    public static void ShowHit(Vector2 at, bool isCritical, string struckWith)
    {
        if (Current is not { } manager || struckWith == HitMark.Nothing) return;
        var mark = manager._prefab_hit.Take();
        mark.ActionEnd ??= manager._prefab_hit.Return;
        mark.Show(at, isCritical, struckWith);
    }

    /// <summary>Calls back with an effect's template, at once if it is loaded already. If there is no such template, the call never comes.</summary>
    public void GetPrefab(int id, Action<Template>? callback) =>
        GAAAssetUtil.Instance.Prefab(GConfigData.Instance.DEffect.Info(id).PrefabPath, callback);
}
