namespace Tavolix.UiKit;

/// <summary>Writes the time that is left into the label on its node, once a second. It never goes below zero.</summary>
public sealed class Countdown : Component
{
    const int TimeLeft = 421;

    Func<TimeSpan>? left;
    Func<TimeSpan, string> format = DataTimeHelper.TimeSpanToStringUI;
    Action? ended;
    long shown;

    internal void Run(Func<TimeSpan> left, Func<TimeSpan, string>? format, Action? ended)
    {
        this.left = left;
        this.format = format ?? DataTimeHelper.TimeSpanToStringUI;
        this.ended = ended;
        shown = -1;
        Write(SecondsLeft());
        shown = -1;     // the end is reported by a frame, never from inside the caller
    }

    /// <summary>"2d5h left", in the present language.</summary>
    public static string WithLeft(TimeSpan span) => Phrase.Fill(Kit.Text(TimeLeft), DataTimeHelper.TimeSpanToStringUI(span));

    /// <summary>"2d 5h", "4m 10s", and "0s" once it is over.</summary>
    public static string Spaced(TimeSpan span) => span switch
    {
        { Days: > 0 } => Phrase.Of($"{span.Days}d {span.Hours}h"),
        { Hours: > 0 } => Phrase.Of($"{span.Hours}h {span.Minutes}m"),
        { Minutes: > 0 } => Phrase.Of($"{span.Minutes}m {span.Seconds}s"),
        _ => Phrase.Of($"{Math.Max(span.Seconds, 0)}s"),
    };

    /// <summary>Ends the countdown and leaves the label as it is.</summary>
    public void Stop() => left = null;

    protected override void OnFrame()
    {
        if (left is null) return;
        long seconds = SecondsLeft();
        if (seconds == shown) return;
        Write(seconds);
        if (seconds == 0) ended?.Invoke();
    }

    long SecondsLeft() => Math.Max((long)Math.Ceiling(left!().TotalSeconds), 0);

    void Write(long seconds)
    {
        shown = seconds;
        Get<Label>()!.Text = format(TimeSpan.FromSeconds(seconds));
    }
}

public static class CountdownExtension
{
    /// <summary>Keeps the label at the time that is left, in place of any earlier countdown on it.</summary>
    /// <param name="format">"2d5h", "4m10s" unless given; see <see cref="Countdown.WithLeft"/> and <see cref="Countdown.Spaced"/>.</param>
    /// <param name="ended">Runs once when zero is reached.</param>
    public static Countdown CountDown(this Label label, Func<TimeSpan> left, Func<TimeSpan, string>? format = null, Action? ended = null)
    {
        var countdown = label.Node.GetOrAdd<Countdown>();
        countdown.Run(left, format, ended);
        return countdown;
    }
}
