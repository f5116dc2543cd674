using System.Diagnostics;
using Tavolix.Desktop;
using Tavolix.Engine;

return CommandLine.Run(args, arguments =>
{
    try
    {
        if (arguments.RegisterLinks) return LinkRegistration.Run(arguments);
        string folder = DataFolder.For(GameProgram.Name, arguments.DataFolder);
        if (arguments.ReminderTicket is { } ticket) return new ReminderProgram(arguments, folder, ticket).Run();
        using var owner = FolderLock.TryTake(folder) ?? Join(folder, arguments.Link);
        if (owner is not null) return new GameProgram(arguments, folder, owner).Run();

        Starter.Tell($"{GameProgram.Name} is already running with {folder}{(arguments.Link is null ? "" : " and was handed the link")}.");
        return 0;
    }
    catch (Exception failure) when (failure is UnusableFileException or NoWindowException)
    {
        return Starter.Fail(failure.Message);
    }
});

// Waits for the game that holds the folder: one that runs takes the link at its next frame and comes to the front, one that is
// closing lets go of the folder, which is the result. One that has just been started needs some seconds until its first frame.
static FolderLock? Join(string folder, string? link)
{
    FolderLock.Tell(folder, link ?? "");
    var waited = Stopwatch.StartNew();
    while (waited.Elapsed < TimeSpan.FromSeconds(10))
    {
        if (FolderLock.IsHeard(folder)) return null;
        if (FolderLock.TryTake(folder) is { } owner)
        {
            owner.TakeMessage();
            return owner;
        }
#pragma warning disable RS0030 // there is no game here whose clock could be turned
        Thread.Sleep(10);
#pragma warning restore RS0030
    }
    throw new UnusableFileException(folder, new TimeoutException($"{GameProgram.Name} is already running with it and does not answer."));
}
