/// <summary>The player's guild.</summary>
public class GUserDataGuild(GUserData root) : GUserDataBase(root)
{
    /// <summary>The guild's hall as it was last seen.</summary>
    public Response.GuildEnterHall Guild_Enter_Hall { get; set; } = new();

    public override void DataClear() => Guild_Enter_Hall = new();
}
