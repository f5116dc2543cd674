/*
 * Asks GoogleTime for the time over UDP on the loopback address and checks the result or the
 * exception. Ask starts the request, receives the question, lets the test change the reply that
 * Answer builds, and sends it back. A change that returns null sends nothing, which makes the
 * server a silent one.
 */
using System.Net;
using System.Net.Sockets;

namespace Tavolix.Shell;

/// <summary>A time server on this machine answers, rightly or not.</summary>
public class GoogleTimeTests
{
    static readonly DateTime sent = new(2026, 5, 4, 3, 2, 1, 500, DateTimeKind.Utc);

    [Fact]
    public async Task The_servers_time_is_taken() => Assert.Equal(sent, await Ask(static reply => reply));

    [Fact]
    public async Task The_count_of_seconds_may_have_started_again() =>
        Assert.Equal(new DateTime(2036, 2, 7, 6, 28, 17, 500, DateTimeKind.Utc), await Ask(static reply =>
        {
            // A count of 1 is one second after the 32-bit NTP count has wrapped, hence the 17
            // seconds in the expected time. The half second stays, from byte 44.
            reply.AsSpan(40, 4).Clear();
            reply[43] = 1;
            return reply;
        }));

    [Theory]
    [InlineData("an empty one")]
    [InlineData("a short one")]
    [InlineData("another client's question")]
    [InlineData("a server that has no time itself")]
    [InlineData("a server that is not in step")]
    [InlineData("somebody else's answer")]
    [InlineData("no time in it")]
    [InlineData("a time before the game")]
    public async Task An_answer_that_cannot_be_trusted_fails(string fault) => await Assert.ThrowsAsync<InvalidDataException>(() => Ask(reply =>
    {
        switch (fault)
        {
            case "an empty one": return [];
            case "a short one": return reply[..47];
            // The low three bits are the NTP mode: 3 is a client, while the 4 in Answer's 0x1C is
            // a server.
            case "another client's question": reply[0] = 0x1B; break;
            case "a server that has no time itself": reply[1] = 0; break;
            // Both top bits set are NTP's sign for a clock that is not synchronised.
            case "a server that is not in step": reply[0] |= 0xC0; break;
            // Bytes 24 to 31 repeat the time stamp of the question, so one changed bit makes it
            // the answer to another question.
            case "somebody else's answer": reply[24] ^= 1; break;
            case "no time in it": reply.AsSpan(40, 8).Clear(); break;
            case "a time before the game": reply[40] = 0x90; break;
        }
        return reply;
    }));

    [Fact]
    public async Task A_silent_server_is_not_waited_for_for_ever() =>
        await Assert.ThrowsAsync<TimeoutException>(() => Ask(static _ => null, TimeSpan.FromMilliseconds(50)));

    static async Task<DateTime> Ask(Func<byte[], byte[]?> change, TimeSpan? limit = null)
    {
        // Port 0 lets the system choose a free port, which the next line reads back.
        using var server = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
        // Not awaited here: the reply is sent further down in this same method, so waiting now
        // could end only in a timeout.
        var asking = GoogleTime.GetUtcTime("127.0.0.1", ((IPEndPoint)server.Client.LocalEndPoint!).Port, limit ?? TimeSpan.FromSeconds(10));
        var question = await server.ReceiveAsync();
        if (change(Answer(question.Buffer)) is { } answer) await server.SendAsync(answer, question.RemoteEndPoint);
        return await asking;
    }

    static byte[] Answer(byte[] question)
    {
        byte[] reply = new byte[48];
        reply[0] = 0x1C;
        reply[1] = 2;
        question.AsSpan(40, 8).CopyTo(reply.AsSpan(24));
        uint seconds = (uint)(sent - new DateTime(1900, 1, 1, 0, 0, 0, DateTimeKind.Utc)).TotalSeconds;
        System.Buffers.Binary.BinaryPrimitives.WriteUInt32BigEndian(reply.AsSpan(40), seconds);
        // The cast above drops the half second of the sent time. The top bit of the fraction is
        // worth exactly one half and puts it back.
        reply[44] = 0x80;
        return reply;
    }
}
