using System.Numerics;
using Mosslight.Engine;

/// <summary>Short texts that pop up in the world: damage, healing, experience.</summary>
public class TipInScene : GameBehaviour
{
    public static readonly EventKey<TextInfo> E_TEXT_TIP = new("E_DAMAGE_TIP");

    /// <param name="Pos">A point of the world.</param>
    public readonly record struct TextInfo(TipInSceneType Type, string? Text, Vector3 Pos)
    {
        public float Size { get; init; } = 1;
    }

    readonly List<TipTextItem> shown = [];

    [Bound] NodePool<TipTextItem> _prefab_tip = null!;

    /// <summary>Lets a number pop up: what was lost carries its sign, a critical hit its mark.</summary>
    public static void Show(TipInSceneType type, int value, Vector2 at, float size = 1) => Post(E_TEXT_TIP, new TextInfo(type, type switch
    {
        TipInSceneType.Damage => $"-{value}",
        TipInSceneType.Critical => $"-{value}!",
        TipInSceneType.AddHp or TipInSceneType.Drop => $"+{value}",
        _ => $"{value}",
    }, new(at, 0)) { Size = size });

    protected override void Started() => Listen<TextInfo>(E_TEXT_TIP, AddTextTip);

    public void AddTextTip(TextInfo info)
    {
        var item = _prefab_tip.Take();
        item.ActionEnd ??= ended =>
        {
            shown.Remove(ended);
            _prefab_tip.Return(ended);
        };
        item.Show(info, shown);
        shown.Add(item);
    }
}
