/// <summary>A panel over a window of the guilds. Most panels bring the main window of the player's guild up to date when they close.</summary>
public abstract class GuildPanel : GameBehaviour
{
    protected static GUserDataGuild Guild => GUserData.Instance.DGuild;
    protected static Response.GuildInfo Info => Guild.Guild_Enter_Hall.guildInfo ?? new();
    protected static string Words(string key) => GConfigData.Instance.DLanguage.GetString(key);

    public bool IsOpen => Object.IsShown();

    protected void Appear() => Object.Appear();

    /// <summary>Hides the panel at once.</summary>
    public void Hide() => Object.Active = false;

    public virtual void OnClickClose()
    {
        Object.Vanish();
        Post(GEventKey.E_GUILD_UPDATE_UI);
    }
}
