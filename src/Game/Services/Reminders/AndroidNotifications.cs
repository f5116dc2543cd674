namespace Tavolix.Services;

/// <summary>Collects scheduled notifications, and stores them as the <see cref="ReminderPlan"/>.</summary>
public sealed class AndroidNotifications
{
    static readonly TimeSpan shortest = TimeSpan.FromMinutes(1);

    readonly List<Reminder> planned = [];

    public static Task<bool> RequestPermiss() => ActivityQuestionContext.Ask(new(Title: 2704, Text: 2705, Icon: "bell"));

    public void ClearNoti() => planned.Clear();

    /// <param name="triggerTime">By the trusted clock. One that has passed is dropped, and one within a minute put off by a minute.</param>
    public void SendNotification(string titleMessage, string message, DateTime triggerTime)
    {
        var delay = triggerTime - DateTimeManager.UtcNow;
        if (delay <= TimeSpan.Zero) return;
        planned.Add(new(planned.Count + 1, Time.Device.GetUtcNow() + (delay < shortest ? delay + shortest : delay), titleMessage, message));
    }

    public void Store() => ReminderPlan.Write(World.Current.DataFolder, planned);
}
