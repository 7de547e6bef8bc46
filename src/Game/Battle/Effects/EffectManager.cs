using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Finds the templates of effects by number. To add one: draw it as a puppet in <c>fx/</c> and give it a row in GAAConfig's Effects;
/// <c>fx_NAME</c> plays it for as long as it stays, <c>once_NAME</c> plays it once and is gone.
/// </summary>
public class EffectManager : ZRSingletonInScene<EffectManager>
{
    [Bound] NodePool<HitMark> _prefab_hit = null!;

    /// <summary>Marks the place where a hit has landed.</summary>
    public static void ShowHit(Vector2 at, bool isCritical, string struckWith)
    {
        if (Current is not { } manager) return;
        var mark = manager._prefab_hit.Take();
        mark.ActionEnd ??= manager._prefab_hit.Return;
        mark.Show(at, isCritical, struckWith);
    }

    /// <summary>Hands over the template, at once if it is known. For one that cannot be had, there is never a call.</summary>
    public void GetPrefab(int id, Action<Template>? callback) =>
        GAAAssetUtil.Instance.Prefab(GConfigData.Instance.DEffect.Info(id).PrefabPath, callback);
}
