using System.Buffers.Binary;

namespace Tavolix.Shell;

/// <summary>Asks a public time server (SNTP) what time it is.</summary>
public static class GoogleTime
{
    const int Length = 48, StratumAt = 1, OriginAt = 24, TransmitAt = 40;
    /// <summary>A time before this year is taken for a wrong answer.</summary>
    const int FirstYear = 2025;
    const byte Client = 3, Server = 4, Version = 3 << 3;

    static readonly DateTime epoch = new(1900, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>Seconds are counted in 32 bits; after the first 136 years the count starts again.</summary>
    static readonly DateTime secondEpoch = epoch.AddSeconds(1L << 32);

    public static Task<DateTime> GetUtcTime()
    {
        var server = TimeServerConfig.Instance;
        return GetUtcTime(server.Host, server.Port, TimeSpan.FromSeconds(server.Seconds));
    }

    /// <summary>Fails when no server is found, when none answers in time, and when the answer is none to this question.</summary>
    public static async Task<DateTime> GetUtcTime(string host, int port, TimeSpan limit)
    {
        byte[] request = new byte[Length];
        request[0] = Version | Client;
        // The server sends this back, by which its answer is known. It need not be a time.
        Random.Shared.NextBytes(request.AsSpan(TransmitAt, 8));
        return Read(await Udp.Ask(host, port, request, limit), request.AsSpan(TransmitAt, 8));
    }

    static DateTime Read(ReadOnlySpan<byte> reply, ReadOnlySpan<byte> question)
    {
        if (reply.Length < Length) throw new InvalidDataException($"A time server answered with {reply.Length} bytes");
        if ((reply[0] & 7) != Server) throw new InvalidDataException("What came is no time server's answer");
        if (reply[0] >> 6 == 3 || reply[StratumAt] is 0 or > 15) throw new InvalidDataException("The time server does not know the time");
        if (!reply.Slice(OriginAt, 8).SequenceEqual(question)) throw new InvalidDataException("The time server answered somebody else");

        uint seconds = BinaryPrimitives.ReadUInt32BigEndian(reply[TransmitAt..]);
        uint fraction = BinaryPrimitives.ReadUInt32BigEndian(reply[(TransmitAt + 4)..]);
        var time = (seconds >> 31 == 1 ? epoch : secondEpoch).AddMilliseconds(seconds * 1000L + ((fraction * 1000L) >> 32));
        return seconds != 0 && time.Year >= FirstYear ? time : throw new InvalidDataException("The time server told no time");
    }
}
