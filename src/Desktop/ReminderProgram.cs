using System.Runtime.InteropServices;
using System.Text;
using Tavolix.Engine;
using Tavolix.Services;

namespace Tavolix.Desktop;

/// <summary>
/// The program without a window that stays behind when the game ends, since a desktop cannot schedule notifications. It shows
/// each reminder when its time comes and starts the game at a click. It runs only while a file of the data folder holds its
/// ticket, which the next launch takes away.
/// </summary>
sealed class ReminderProgram(Arguments arguments, string folder, string ticket)
{
    public const string TicketFile = "reminders.ticket";

    /// <summary>How often the clock is read. A single long wait would end late after the machine has slept.</summary>
    static readonly TimeSpan step = TimeSpan.FromSeconds(2);
    /// <summary>How long the last reminder can be clicked.</summary>
    static readonly TimeSpan lastChance = TimeSpan.FromHours(12);

    /// <summary>Whoever deletes or moves the program wants no more reminders from its old place.</summary>
    public string ProgramFile { get; init; } = ThisProgram.Library;

    /// <summary>Called when the game ends. Nothing is planned unless the player has agreed to reminders.</summary>
    public static void Begin(Arguments arguments, string folder)
    {
        if (!DesktopNotifications.IsAvailable || Upcoming(folder, TimeProvider.System) is []) return;
        string ticket = Guid.NewGuid().ToString("N");
        if (TryHandOut(folder, ticket)) ThisProgram.Start(arguments, "--remind", ticket);
    }

    /// <summary>Called when the game starts: takes the ticket away, which ends the program that was left behind.</summary>
    public static void End(string folder)
    {
        if (File.Exists(Path.Combine(folder, TicketFile))) TryHandOut(folder, "");
    }

    /// <summary>Gives the exit code.</summary>
    public int Run()
    {
        Log.Output = new ProgramLog(folder).Write;
        // The terminal that the game was started from may close.
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, signal => signal.Cancel = true);
        try
        {
#pragma warning disable RS0030 // there is no game whose thread this could block
            Deliver().GetAwaiter().GetResult();
#pragma warning restore RS0030
            return 0;
        }
        catch (Exception failure)
        {
            Log.Warning($"Failed to send notification: {failure.Message}");
            return 1;
        }
    }

    async Task Deliver()
    {
        using var notifications = new DesktopNotifications();
        await notifications.Connect();
        if (await ShowUntilClicked(notifications.Show, notifications.Clicked, TimeProvider.System) is { } clicked)
            ThisProgram.Start(arguments, "--from-reminder", $"{clicked.Id}");
        else
            await notifications.Withdraw();
    }

    /// <returns>The reminder that was clicked; none when the ticket or the program is gone, or the last one has had its chance.</returns>
    public async Task<Reminder?> ShowUntilClicked(Func<Reminder, Task> show, Task clicked, TimeProvider clock)
    {
        if (Upcoming(folder, clock) is not [.., var last] plan) return null;
        Reminder? shown = null;
        while (HoldsTicket() && File.Exists(ProgramFile) && clock.GetUtcNow() < last.At + lastChance)
        {
            // Of those that a sleeping machine has missed, the latest will do.
            if (plan.FindLast(reminder => reminder.At <= clock.GetUtcNow()) is { } due && due != shown)
            {
                shown = due;
                await show(due);
            }
            if (await Task.WhenAny(clicked, Task.Delay(step, clock)) == clicked) return shown;
        }
        return null;
    }

    static List<Reminder> Upcoming(string folder, TimeProvider clock) =>
        ReminderPlan.Read(folder).FindAll(reminder => reminder.At > clock.GetUtcNow());

    bool HoldsTicket()
    {
        string path = Path.Combine(folder, TicketFile);
        return File.Exists(path) && File.ReadAllText(path) == ticket;
    }

    static bool TryHandOut(string folder, string ticket)
    {
        try
        {
            SafeFile.Write(Path.Combine(folder, TicketFile), Encoding.UTF8.GetBytes(ticket));
            return true;
        }
        catch (Exception failure) when (SafeFile.IsRefusal(failure)) { return false; }
    }
}
