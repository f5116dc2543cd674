using System.Diagnostics;

namespace Tavolix.Bench;

static class OwnProcess
{
    /// <summary>This program once more. It may run by itself or through the common host, which has to be told what to run.</summary>
    public static ProcessStartInfo With(params string[] args) => new(Environment.ProcessPath!,
        Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet" ? [typeof(OwnProcess).Assembly.Location, .. args] : args);
}
