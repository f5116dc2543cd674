using System.Net;

namespace Tavolix.Engine;

/// <summary>
/// The system's proxy, except for this machine: a proxy cannot reach servers on our loopback, and must not see what is sent to them.
/// </summary>
sealed class SystemProxy : IWebProxy
{
    public ICredentials? Credentials
    {
        get => HttpClient.DefaultProxy.Credentials;
        set => HttpClient.DefaultProxy.Credentials = value;
    }

    public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
}
