using System.Runtime.InteropServices;

namespace Tavolix.Desktop;

/// <summary>Returns freed native memory to the system. The C library of Linux would keep it, such as the pixels of every released picture.</summary>
static class NativeHeap
{
    static readonly TimeSpan interval = TimeSpan.FromSeconds(10);

    /// <summary>Trims the heap now and then on a worker thread, until the result is disposed. Null where the C library has no such call.</summary>
    public static unsafe IDisposable? KeepTrimmed() => NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out nint trim)
        ? new Timer(_ => ((delegate* unmanaged<nuint, int>)trim)(0), null, interval, interval)
        : null;
}
