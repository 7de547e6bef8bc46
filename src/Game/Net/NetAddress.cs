using System.Net;

/// <summary>Decides whether a server address that the client has been sent may be used.</summary>
public static class NetAddress
{
    /// <summary>Whether all requests, passwords included, may go to this host. Outside development the connection must be encrypted.</summary>
    public static bool IsHost(string? address, string scheme) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri)
        && uri.Host != ""
        && (uri.Scheme == scheme + "s" || uri.Scheme == scheme && GNetConfig.Instance.Net.Env is NetEnv.Local or NetEnv.Dev);
}

/// <summary>The system's proxy, except for a server on this machine.</summary>
sealed class NetProxy : IWebProxy
{
    public static NetProxy Instance { get; } = new();

    public ICredentials? Credentials { get; set; }
    public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);
    public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
}
