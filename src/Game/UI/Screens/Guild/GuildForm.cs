using Mosslight.Engine;

/// <summary>
/// A form for what a guild shows of itself: its flag and emblem, who may join it, and a word to newcomers. Flag and emblem are chosen in
/// another panel, and kept in the player's guild data until the form is sent.
/// </summary>
public abstract class GuildForm : GuildPanel
{
    const int _add_level = 10;

    [Bound] GuildFlag _flag = null!;
    [Bound] TextField _input_fiel_guild_manifesto = null!;
    [Bound] Text _guild_limit_text = null!;

    /// <summary>The ways to join, of which one is chosen.</summary>
    [Bound] Toggle[] _list_toggle = [];

    int _limit_level;

    /// <summary>Opens the panel in which flag and emblem are chosen.</summary>
    public System.Action? ChangeColours { get; set; }

    protected static Response.GuildInfo Colours => GUserData.Instance.Data.GuildInfo;

    protected override void Started() => Listen(GEventKey.E_GUILD_CHANGE_ICON, ChangeIcon);

    /// <param name="joinMethod">The way to join, counted from 1.</param>
    protected void Open(int joinLevel, int joinMethod, string words)
    {
        Appear();
        _limit_level = joinLevel;
        _input_fiel_guild_manifesto.Value = words;
        for (int i = 0; i < _list_toggle.Length; i++) _list_toggle[i].SetQuietly(i + 1 == joinMethod);
        ChangeIcon();
        SetLimitLevel();
    }

    /// <summary>Reads what the player has entered.</summary>
    protected Request.GuildModify Written() => new()
    {
        joinMethod = Array.FindIndex(_list_toggle, static toggle => toggle.IsOn) + 1, joinLv = _limit_level,
        emblem = Colours.emblem, flag = Colours.flag, desc = _input_fiel_guild_manifesto.Value,
    };

    void ChangeIcon() => _flag.Show(Colours.flag, Colours.emblem);

    void SetLimitLevel() => _guild_limit_text.Content = _limit_level == 0
        ? Words("guild_not_limit") : GConfigData.Instance.DLanguage.GetStringFormat("guild_join_limit_create", _limit_level);

    void OnClickLimit(int direction)
    {
        _limit_level = Turn(_limit_level, direction * _add_level, GConfigData.Instance.DHero.MaxLevel);
        SetLimitLevel();
    }

    /// <summary>Changes the level needed to join. After the highest level comes 0, which means no limit; before 0 comes the highest.</summary>
    public static int Turn(int level, int step, int highest) => level + step is var next && next < 0 ? highest : next > highest ? 0 : next;

    void OnClickChangeEmblem() => ChangeColours?.Invoke();
}
