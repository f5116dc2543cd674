using System.Diagnostics;

namespace Tavolix.Bench;

static class OwnProcess
{
    /// <summary>How to start this program again. Where the dotnet host runs it, the host has to be told the program's path.</summary>
    public static ProcessStartInfo With(params string[] args) => new(Environment.ProcessPath!,
        Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet" ? [typeof(OwnProcess).Assembly.Location, .. args] : args);
}
