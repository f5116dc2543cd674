using System.Runtime;
using System.Security.Cryptography;
using Tavolix.Engine;
using Tavolix.Foundation;
using Tavolix.Shell;

namespace Tavolix.Desktop;

/// <summary>Loads code on the other cores while the game's thread opens the window.</summary>
static class WarmUp
{
    /// <summary>Work that is slow only the first time. Failures are ignored here: the game's thread meets them again and reports them.</summary>
    static readonly Action[] firstTimes =
    [
        static () =>
        {
            // Before it does anything, the drawing library reads every font of the system.
            using var text = new TextBlock { Text = GameProgram.Name };
            _ = text.Width;
        },
        static () =>
        {
            // The first picture shows a puppet.
            using var assets = new AssetStore(ContentFolder.Find());
            assets.Load<PuppetData>("chef");
        },
        static () => Template.Register(typeof(GameLaunch).Assembly),
        static () => _ = DataSerializer.Settings,
        static () => Aes.Create().Dispose(),
    ];

    public static void Begin(string folder)
    {
        // The runtime notes which methods a run has needed, and prepares them in that order at the next start.
        ProfileOptimization.SetProfileRoot(folder);
        ProfileOptimization.StartProfile("start.profile");
        foreach (var work in firstTimes) Task.Run(work);
    }

    /// <summary>Writes the runtime's notes now, while the folder is still held.</summary>
    public static void End() => ProfileOptimization.StartProfile(null);
}
