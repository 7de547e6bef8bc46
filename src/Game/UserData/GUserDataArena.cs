/// <summary>Fights against the teams of others.</summary>
public class GUserDataArena(GUserData root) : GUserDataBase(root)
{
    /// <summary>The player's own entry in the ranking; none before the arena has been entered.</summary>
    public Response.ArenaRankData? MyRankData { get; private set; }

    /// <summary>What the server told when the arena was last entered.</summary>
    public Response.ArenaEnterDataGet? EnterData { get; private set; }

    public override void DataClear() => EnterData = null;

    public void ArenaEnterDataGet(System.Action? action) =>
        Ask<Response.ArenaEnterDataGet>(ServerArena.Instance.ArenaEnterDataGet, reply => EnterData = reply, then: action);
}
