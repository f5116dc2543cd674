using Tavolix.Desktop;
using Tavolix.Engine;
using Tavolix.Stage;

namespace Tavolix.Bench;

/// <summary>The whole game with its built-in servers and their events, drawn in a window and played by the stage's hand.</summary>
sealed class ShownGame(Window window, int level)
    : GameStage(new Options { Screen = window, Level = level, BuiltInServers = true, Online = true, Seconds = 1, Clock = new(Crowded) })
{
    /// <summary>A day on which all events run.</summary>
    static DateTime Crowded => new(2026, 10, 28, 12, 0, 0, DateTimeKind.Utc);

    public ShownGame(int level, int height = 960) : this(new Window("bench", height * 9 / 16, height) { WaitsForPicture = true }, level) { }

    public string Description => $"at {window.Width}x{window.Height}, drawn by {window.DrawnBy}";
    /// <inheritdoc cref="Surface.BytesOfFrame"/>
    public int BytesOfFrame => window.BytesOfFrame;

    /// <summary>Measures the frames that the action turns. What it does before the first one counts as part of that.</summary>
    public Frames Record(Action action)
    {
        var frames = new Frames();
        Hand.BeforeFrame += frames.Begin;
        Hand.AfterFrame += frames.End;
        frames.Begin();
        action();
        Hand.BeforeFrame -= frames.Begin;
        Hand.AfterFrame -= frames.End;
        return frames;
    }

    /// <summary>Turns few and long frames without drawing them, as a minimised window does.</summary>
    public void Undrawn(Action action)
    {
        window.SkipsDrawing = true;
        Hand.Step = 0.1f;
        try { action(); }
        finally
        {
            window.SkipsDrawing = false;
            Hand.Step = Driver.FrameSeconds;
        }
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        window.Dispose();
    }
}
