/// <summary>A panel over the guild's main window. It keeps to what the guild's data says, and hears of changes while it is open.</summary>
public abstract class GuildPanel : GameBehaviour
{
    protected static GUserDataGuild Guild => GUserData.Instance.DGuild;
    protected static Response.GuildInfo Info => Guild.Guild_Enter_Hall.guildInfo ?? new();
    protected static string Words(string key) => GConfigData.Instance.DLanguage.GetString(key);

    public bool IsOpen => Object.IsShown();

    protected void Appear() => Object.Appear();

    /// <summary>Puts it away at once.</summary>
    public void Hide() => Object.Active = false;

    public virtual void OnClickClose()
    {
        Object.Vanish();
        Post(GEventKey.E_GUILD_UPDATE_UI);
    }
}
