using Mosslight.Engine;

/// <summary>The form for changing the guild's flag and emblem, who may join it, and its word to newcomers.</summary>
public class GuildSettingUI : GuildForm
{
    [Bound] Text _name = null!, _level = null!;

    public void Open()
    {
        Guild.TakeColours();
        Open(Info.joinLv, Info.joinMethod, PlayerWords.Translated(Info.desc));
        _name.Content = PlayerWords.Plain(Info.name);
        _level.Content = GConfigData.Instance.DLanguage.GetStringFormat("ui_guild_level", Info.level);
    }

    void OnClickCreateGuild()
    {
        var written = Written();
        Guild.GuildModify(written, isDone =>
        {
            if (isDone) Guild.UpdateGuildInfo(written);
            PlayerTip.Show(isDone ? "guild_set_information_success" : "guild_set_information_fail");
            if (isDone && this.Alive()) OnClickClose();
        });
    }
}
