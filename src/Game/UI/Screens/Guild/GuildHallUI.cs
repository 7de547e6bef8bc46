using Mosslight.Engine;

/// <summary>The list of the guild's members, below the guild's own card.</summary>
public class GuildHallUI : GuildPanel
{
    [Bound] GuildFlag _flag = null!;
    [Bound] Text _name = null!, _level = null!, _progress = null!, _contribution = null!, _menber = null!, _manifesto = null!;
    [Bound] Image _fill = null!;
    [Bound] CellPool<GuildMenberItem> _items = null!;

    protected override void Started()
    {
        Listen(GEventKey.E_GUILD_UPDATE_MENBER_INFO, Changed);
        Listen(GEventKey.E_GUILD_UPDATE_SIGN, Changed);
    }

    public void Open()
    {
        Appear();
        UpdateDate();
    }

    void Changed()
    {
        if (IsOpen) UpdateDate();
    }

    void UpdateDate()
    {
        _flag.Show(Info.flag, Info.emblem);
        _name.Content = PlayerWords.Plain(Info.name);
        _manifesto.Content = PlayerWords.Plain(Info.desc).ReplaceLineEndings(" "); // lines of their own would not all fit
        _menber.Content = Guild.MemberCount;
        _contribution.Content = Info.contribution.Grouped();
        _level.Content = PlayerWords.Level(Info.level);
        GuildProgress.Of(Info.level, Info.exp).Show(_fill, _progress);
        _items.Show([.. Guild.GuildMenberInfoItems.Values], static (row, member) => row.Init(member));
    }
}
