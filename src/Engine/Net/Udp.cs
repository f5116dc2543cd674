using System.Net;
using System.Net.Sockets;

namespace Tavolix.Engine;

public static class Udp
{
    /// <summary>
    /// Sends one datagram and returns the first one that comes back from there. Fails with <see cref="SocketException"/> when
    /// the host is unknown or out of reach, and with <see cref="TimeoutException"/> when nothing comes within the limit.
    /// </summary>
    public static async Task<byte[]> Ask(string host, int port, ReadOnlyMemory<byte> request, TimeSpan limit,
        TimeProvider? clock = null, CancellationToken end = default)
    {
        using var timer = new CancellationTokenSource(limit, clock ?? TimeProvider.System);
        using var both = CancellationTokenSource.CreateLinkedTokenSource(timer.Token, end);
        try
        {
            var addresses = await Dns.GetHostAddressesAsync(host, both.Token);
            var address = addresses.OrderBy(static a => a.AddressFamily == AddressFamily.InterNetwork ? 0 : 1).FirstOrDefault()
                ?? throw new SocketException((int)SocketError.HostNotFound);
            using var client = new UdpClient(address.AddressFamily);
            client.Connect(address, port);   // a connected socket hears only this peer
            await client.SendAsync(request, both.Token);
            return (await client.ReceiveAsync(both.Token)).Buffer;
        }
        catch (OperationCanceledException) when (!end.IsCancellationRequested)
        {
            throw new TimeoutException($"No reply from {host}:{port} within {limit.TotalSeconds} s");
        }
    }
}
