/*
 * Puts two questions to Udp.Ask over a real loopback socket: the first is answered, the second is
 * left without a reply and must end in a TimeoutException.
 */
using System.Net;
using System.Net.Sockets;

namespace Tavolix.Engine.Tests;

public class UdpTests
{
    [Fact]
    public async Task Asks_and_gives_up_in_time()
    {
        // Port 0 lets the system pick a free port, which is then read from the bound socket.
        using var server = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
        int port = ((IPEndPoint)server.Client.LocalEndPoint!).Port;

        var asked = Udp.Ask("127.0.0.1", port, new byte[] { 1, 2 }, TimeSpan.FromMinutes(1));
        var request = await server.ReceiveAsync();
        await server.SendAsync(new byte[] { 3 }, request.RemoteEndPoint);
        Assert.Equal([1, 2], request.Buffer);
        Assert.Equal([3], await asked);

        await Assert.ThrowsAsync<TimeoutException>(() => Udp.Ask("127.0.0.1", port, new byte[] { 1 }, TimeSpan.FromMilliseconds(1)));
    }
}
