using System.Numerics;
using Mosslight.Engine;

/// <summary>Short texts that pop up in the world: damage, healing, experience.</summary>
public class TipInScene : GameBehaviour
{
    public static readonly EventKey<TextInfo> E_TEXT_TIP = new("E_DAMAGE_TIP");

    /// <param name="Pos">A point of the world.</param>
    public readonly record struct TextInfo(TipInSceneType Type, string? Text, Vector3 Pos)
    {
        /// <summary>The ID of the actor that the text is about. Texts about the same actor may be joined; with 0 the text stays by itself.</summary>
        public int Owner { get; init; }

        /// <summary>The number in the text: the damage, healing or gain.</summary>
        public int Value { get; init; }

        /// <summary>The damage or healing as a share of the actor's full health, 0 to 1.</summary>
        public float Share { get; init; }

        /// <summary>Whether the actor is on the player's side.</summary>
        public bool IsOurs { get; init; }
    }

    readonly List<TipTextItem> shown = [];

    [Bound] NodePool<TipTextItem> _prefab_tip = null!;

    /// <summary>Lets a number pop up.</summary>
    public static void Show(TipInSceneType type, int value, Vector2 at, int owner = 0, float share = 0, bool isOurs = false) =>
        Post(E_TEXT_TIP, new TextInfo(type, Write(type, value), new(at, 0)) { Owner = owner, Value = value, Share = share, IsOurs = isOurs });

    /// <summary>Writes the number with a sign for a loss or a gain, and an exclamation mark for a critical hit.</summary>
    public static string Write(TipInSceneType type, int value) => type switch
    {
        TipInSceneType.Damage => $"-{value.Grouped()}",
        TipInSceneType.Critical => $"-{value.Grouped()}!",
        TipInSceneType.AddHp or TipInSceneType.Drop => $"+{value.Grouped()}",
        _ => $"{value.Grouped()}",
    };

    protected override void Started() => Listen<TextInfo>(E_TEXT_TIP, AddTextTip);

    public void AddTextTip(TextInfo info)
    {
        foreach (var earlier in shown)
            if (earlier.TryAdd(info)) return;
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
