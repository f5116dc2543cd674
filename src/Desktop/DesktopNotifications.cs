using Tavolix.Services;
using Tmds.DBus.Protocol;

namespace Tavolix.Desktop;

/// <summary>The notification service of a Linux desktop, on the session's bus.</summary>
sealed class DesktopNotifications : IDisposable
{
    const string Service = "org.freedesktop.Notifications", ServicePath = "/org/freedesktop/Notifications";
    /// <summary>The action of a click on the notification itself.</summary>
    const string DefaultAction = "default";

    static readonly string? address = FindBus();
    readonly DBusConnection bus = new(address!);
    readonly TaskCompletionSource clicked = new(TaskCreationOptions.RunContinuationsAsynchronously);
    volatile uint shown;

    public static bool IsAvailable => address is not null;

    /// <summary>Completes when the player clicks the latest notification.</summary>
    public Task Clicked => clicked.Task;

    public async Task Connect()
    {
        await bus.ConnectAsync();
        await bus.WatchSignalAsync(Service, ServicePath, Service, "ActionInvoked", static (message, _) => message.GetBodyReader().ReadUInt32(),
            (Notification<uint> signal) =>
            {
                if (signal.HasValue && signal.Value == shown) clicked.TrySetResult();
            }, ObserverFlags.None, emitOnCapturedContext: false);
    }

    /// <summary>Takes the place of the one before, so that they never pile up.</summary>
    public async Task Show(Reminder reminder) =>
        shown = await bus.CallMethodAsync(Notify(reminder), static (message, _) => message.GetBodyReader().ReadUInt32());

    /// <summary>Takes the latest back, which nobody would hear being clicked any more.</summary>
    public async Task Withdraw()
    {
        if (shown != 0) await bus.CallMethodAsync(Close(shown));
    }

    MessageBuffer Close(uint notification)
    {
        using var writer = bus.GetMessageWriter();
        writer.WriteMethodCallHeader(Service, ServicePath, Service, "CloseNotification", "u");
        writer.WriteUInt32(notification);
        return writer.CreateMessage();
    }

    MessageBuffer Notify(Reminder reminder)
    {
        using var writer = bus.GetMessageWriter();
        writer.WriteMethodCallHeader(Service, ServicePath, Service, "Notify", "susssasa{sv}i");
        writer.WriteString(GameProgram.Name);
        writer.WriteUInt32(shown);
        writer.WriteString("applications-games");   // an icon of the desktop's theme
        writer.WriteString(reminder.Title);
        writer.WriteString(reminder.Text);
        writer.WriteArray(new[] { DefaultAction, reminder.Title });
        writer.WriteDictionary(new Dictionary<string, VariantValue>());
        writer.WriteInt32(-1);   // for as long as the desktop likes
        return writer.CreateMessage();
    }

    static string? FindBus()
    {
        try { return OperatingSystem.IsLinux() ? DBusAddress.Session : null; }
        // Where the environment names no bus, X11 is asked, which not every machine has.
        catch (DllNotFoundException) { return null; }
    }

    public void Dispose() => bus.Dispose();
}
