using System.Net;

namespace Mosslight.Engine;

/// <summary>The system's proxy, except for a server on this machine.</summary>
public sealed class NetProxy : IWebProxy
{
    public static NetProxy Instance { get; } = new();

    public ICredentials? Credentials { get => HttpClient.DefaultProxy.Credentials; set => HttpClient.DefaultProxy.Credentials = value; }
    public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);
    public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
}
