/// <summary>Decides whether a server address that the client has been sent may be used.</summary>
public static class NetAddress
{
    /// <summary>Whether all requests, passwords included, may go to this host. Outside development the connection must be encrypted.</summary>
    public static bool IsHost(string? address, string scheme) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri)
        && uri.Host != ""
        && (uri.Scheme == scheme + "s" || uri.Scheme == scheme && GNetConfig.Instance.Net.Env is NetEnv.Local or NetEnv.Dev);
}
