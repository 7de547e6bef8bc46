using Mosslight.Engine;

/// <summary>
/// The panel in which the player chooses a guild's flag and the emblem on it. Every choice shows at once, also in the form that asked for it.
/// </summary>
public class GuildSelectFlagAndEmblemUI : GuildPanel
{
    /// <summary>How many flags there are to choose from, and as many emblems.</summary>
    const int Choices = 8;

    [Bound] GuildFlag _flag = null!;
    [Bound] CellPool<GuildEmblemFlagItem> _list = null!;
    [Bound] Toggle _tab_emblem = null!;

    bool isFlags;

    protected override void Started() => Listen(GEventKey.E_GUILD_CHANGE_ICON, ChangeIcon);

    public void Open()
    {
        Appear();
        _tab_emblem.IsOn = true;
        OpenPage(flags: false);
    }

    void OpenEmblemPage(bool isOn) => TurnTo(isOn, flags: false);
    void OpenFlagPage(bool isOn) => TurnTo(isOn, flags: true);

    void TurnTo(bool isOn, bool flags)
    {
        if (isOn) OpenPage(flags);
    }

    void OpenPage(bool flags)
    {
        isFlags = flags;
        _list.Show(Choices);
        ChangeIcon();
    }

    void ChangeIcon()
    {
        var colours = GUserData.Instance.Data.GuildInfo;
        _flag.Show(colours.flag, colours.emblem);
        for (int i = 0; i < _list.Count; i++) _list[i].Init(isFlags, i);
    }

    public override void OnClickClose() => Object.Vanish();
}
