/// <summary>Lets the connection to the server log the player in and out, and hand over parts of his data.</summary>
sealed class NetPlayer(GUserData root) : INetPlayer
{
    public bool IsLogin => root.IsLogin;
    public void LoginSuccess() => root.LoginSuccess();
    public void KickOut() => root.Logout(GUserData.LogoutType.UserKickOut);
    public void BackLoginScene() => root.BackLoginScene();
    public void SetServer(Response.ServerInfo? server) => root.DServer.SetServerInfo(server);
    public void TrackHello() => root.DTrack.TrackHello();

    public void SetData(Response.Dungeon? dungeon, List<Response.Equip>? equips)
    {
        root.DDungeon.SetData(dungeon);
        root.DEquip.SetData(equips);
    }
}
