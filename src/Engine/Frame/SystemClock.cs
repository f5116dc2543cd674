using System.Runtime.InteropServices;

namespace Tavolix.Engine;

/// <summary>The computer's clock. Its timestamps also count the time that the computer sleeps.</summary>
public sealed unsafe partial class SystemClock : TimeProvider
{
    const long Second = 1_000_000_000;

    // The system's number for a counter that sleep does not stop. The usual one of Windows is such a counter.
    static readonly int? sleeplessCounter = OperatingSystem.IsLinux() ? 7 : OperatingSystem.IsMacOS() ? 4 : null;

    public override long TimestampFrequency => sleeplessCounter is null ? base.TimestampFrequency : Second;

    public override long GetTimestamp()
    {
        if (sleeplessCounter is not { } counter) return base.GetTimestamp();
        nint* time = stackalloc nint[2];
        ReadCounter(counter, time);
        return time[0] * Second + time[1];
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ReadCounter(int counter, nint* secondsAndNanoseconds);
}
