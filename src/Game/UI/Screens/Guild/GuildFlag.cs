using Mosslight.Engine;

/// <summary>A guild's colours: its emblem on its flag.</summary>
public class GuildFlag : Component
{
    [Bound] Image _flag = null!, _emblem = null!;

    public void Show(int flag, int emblem)
    {
        _flag.Sprite = FlagIcon(flag);
        _emblem.Sprite = EmblemIcon(emblem);
    }

    public static Sprite? FlagIcon(int flag) => GSpriteAtlas.Instance.Icon($"flag_{flag}");
    public static Sprite? EmblemIcon(int emblem) => GSpriteAtlas.Instance.Icon($"emblem_{emblem}");
}
