/// <summary>Fights against the teams of others.</summary>
public class GUserDataArena(GUserData root) : GUserDataBase(root)
{
    /// <summary>The player's own entry in the ranking; none before the arena has been entered.</summary>
    public Response.ArenaRankData? MyRankData { get; private set; }
}
