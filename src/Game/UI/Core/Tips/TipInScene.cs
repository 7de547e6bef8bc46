using System.Numerics;
using Mosslight.Engine;

/// <summary>Short texts that pop up in the world: damage, healing, experience.</summary>
public class TipInScene : GameBehaviour
{
    public const string E_TEXT_TIP = "E_DAMAGE_TIP";

    /// <param name="Pos">A point of the world.</param>
    public readonly record struct TextInfo(TipInSceneType Type, string? Text, Vector3 Pos);

    [Bound] NodePool<TipTextItem> _prefab_tip = null!;

    /// <summary>Lets a number pop up: what was lost carries its sign, a critical hit its mark.</summary>
    public static void Show(TipInSceneType type, int value, Vector2 at) => Post(E_TEXT_TIP, new TextInfo(type, type switch
    {
        TipInSceneType.Damage => $"-{value}",
        TipInSceneType.Critical => $"-{value}!",
        TipInSceneType.AddHp or TipInSceneType.Drop => $"+{value}",
        _ => $"{value}",
    }, new(at, 0)));

    protected override void Started() => Listen<TextInfo>(E_TEXT_TIP, AddTextTip);

    public void AddTextTip(TextInfo info)
    {
        var item = _prefab_tip.Take();
        item.ActionEnd ??= _prefab_tip.Return;
        item.Show(info);
    }
}
