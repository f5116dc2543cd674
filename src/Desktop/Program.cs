using Tavolix.Desktop;
using Tavolix.Engine;

return CommandLine.Run(args, arguments =>
{
    try
    {
        if (arguments.RegisterLinks) return LinkRegistration.Run(arguments);
        string folder = DataFolder.For(GameProgram.Name, arguments.DataFolder);
        if (arguments.ReminderTicket is { } ticket) return new ReminderProgram(arguments, folder, ticket).Run();
        using var owner = FolderLock.TryTake(folder);
        if (owner is not null) return new GameProgram(arguments, folder, owner).Run();

        FolderLock.Tell(folder, arguments.Link ?? "");
        Console.WriteLine($"{GameProgram.Name} is already running with {folder}{(arguments.Link is null ? "" : " and was handed the link")}.");
        return 0;
    }
    catch (Exception failure) when (failure is UnusableFileException or NoWindowException)
    {
        Console.Error.WriteLine(failure.Message);
        return 1;
    }
});
