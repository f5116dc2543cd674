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
    const string TicketFile = "reminders.ticket";

    /// <summary>The clock is read anew each time, since a machine may have slept in between.</summary>
    static readonly TimeSpan step = TimeSpan.FromSeconds(2);
    /// <summary>How long the last reminder can be clicked.</summary>
    static readonly TimeSpan lastChance = TimeSpan.FromHours(12);

    /// <summary>When the game ends. There is a plan only if the player has said yes.</summary>
    public static void Begin(Arguments arguments, string folder)
    {
        if (!DesktopNotifications.IsAvailable || Upcoming(folder) is []) return;
        string ticket = Guid.NewGuid().ToString("N");
        if (TryHandOut(folder, ticket)) ThisProgram.Start(arguments, "--remind", ticket);
    }

    /// <summary>When the game starts.</summary>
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
        if (Upcoming(folder) is not [.., var last] plan) return;
        using var notifications = new DesktopNotifications();
        await notifications.Connect();
        Reminder? shown = null;
        while (HoldsTicket() && DateTimeOffset.UtcNow < last.At + lastChance)
        {
            // Of those that a sleeping machine has missed, the latest will do.
            if (plan.FindLast(reminder => reminder.At <= DateTimeOffset.UtcNow) is { } due && due != shown) await notifications.Show(shown = due);
            if (await Task.WhenAny(notifications.Clicked, Task.Delay(step)) != notifications.Clicked) continue;
            ThisProgram.Start(arguments, "--from-reminder", $"{shown?.Id ?? 0}");
            return;
        }
    }

    static List<Reminder> Upcoming(string folder) => ReminderPlan.Read(folder).FindAll(reminder => reminder.At > DateTimeOffset.UtcNow);

    bool HoldsTicket() => Path.Combine(folder, TicketFile) is var path && File.Exists(path) && File.ReadAllText(path) == ticket;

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
