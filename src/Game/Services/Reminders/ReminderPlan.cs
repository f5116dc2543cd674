using System.Text.Json;

namespace Tavolix.Services;

/// <param name="At">By the device's clock.</param>
public sealed record Reminder(int Id, DateTimeOffset At, string Title, string Text);

/// <summary>The coming reminders, as a file in the data folder. The game writes it, and the program that stays behind reads it.</summary>
public static class ReminderPlan
{
    public const string Channel = "tavolix";
    const string FileName = "reminders.json";

    public static void Write(string folder, IEnumerable<Reminder> reminders)
    {
        try { SafeFile.Write(Path.Combine(folder, FileName), JsonSerializer.SerializeToUtf8Bytes(reminders.OrderBy(reminder => reminder.At))); }
        catch (Exception failure) when (SafeFile.IsRefusal(failure)) { Log.Warning($"Failed to send notification: {failure.Message}"); }
    }

    /// <summary>The earliest first; none when there is no plan that can be read.</summary>
    public static List<Reminder> Read(string folder)
    {
        string path = Path.Combine(folder, FileName);
        try { return File.Exists(path) ? JsonSerializer.Deserialize<List<Reminder>>(File.ReadAllBytes(path)) ?? [] : []; }
        catch (Exception failure) when (failure is JsonException || SafeFile.IsRefusal(failure))
        {
            Log.Warning($"{path} cannot be read: {failure.Message}");
            return [];
        }
    }
}
