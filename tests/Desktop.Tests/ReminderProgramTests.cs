/*
 * Runs the reminder program inside the test's process, on a clock that jumps ahead at each wait,
 * so that hours pass in moments. The constructor writes the plan, the ticket and a program file
 * into a temporary folder. Run then notes each reminder shown with the hour on the clock, and can
 * act right after the showing: click, end the program or delete its file.
 */
using Tavolix.Services;

namespace Tavolix.Desktop;

/// <summary>The program that stays behind, with a plan of one reminder that is past and three that come an hour apart.</summary>
public sealed class ReminderProgramTests : IDisposable
{
    const string Ticket = "ticket";

    static readonly DateTimeOffset start = new(2026, 10, 5, 18, 0, 0, TimeSpan.Zero);

    readonly string folder = Directory.CreateTempSubdirectory("tavolix-reminders-").FullName;
    readonly string program;
    readonly HurriedClock clock = new();
    readonly TaskCompletionSource click = new();
    readonly List<(int Id, double Hour)> shown = [];

    public ReminderProgramTests()
    {
        // Each id equals its hour after the start, so a pair such as (2, 2.5) in `shown` reads as
        // the second hour's reminder shown half an hour late.
        ReminderPlan.Write(folder, new[] { -1, 1, 2, 3 }.Select(hour => new Reminder(hour, start.AddHours(hour), "Lives", "Come back")));
        File.WriteAllText(Path.Combine(folder, ReminderProgram.TicketFile), Ticket);
        program = Path.Combine(folder, "program");
        File.WriteAllText(program, "");
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task Each_reminder_is_shown_once_at_its_time_and_the_program_ends_by_itself()
    {
        Assert.Null(await Run());
        Assert.Equal([(1, 1), (2, 2), (3, 3)], shown);
        // After the last reminder at hour 3 it stays for another 12, so the clock stops at hour
        // 15.
        Assert.Equal(start.AddHours(3 + 12), clock.Now);
    }

    [Fact]
    public async Task A_machine_that_has_slept_shows_only_the_latest_and_a_click_names_it()
    {
        // The first wait ends at hour 2.5, when reminders 1 and 2 are both due and only 2 appears.
        // The click comes during that showing, so hour 3 is not reached.
        clock.Step = TimeSpan.FromHours(2.5);
        Assert.Equal(2, (await Run(afterShowing: click.SetResult))?.Id);
        Assert.Equal([(2, 2.5)], shown);
    }

    [Fact]
    public async Task The_next_launch_of_the_game_ends_it()
    {
        Assert.Null(await Run(afterShowing: () => ReminderProgram.End(folder)));
        Assert.Equal([(1, 1)], shown);
    }

    [Fact]
    public async Task It_ends_when_its_program_was_deleted_or_moved()
    {
        Assert.Null(await Run(afterShowing: () => File.Delete(program)));
        Assert.Equal([(1, 1)], shown);
    }

    Task<Reminder?> Run(Action? afterShowing = null) =>
        new ReminderProgram(new(folder, null, false, null), folder, Ticket) { ProgramFile = program }.ShowUntilClicked(reminder =>
        {
            shown.Add((reminder.Id, (clock.Now - start).TotalHours));
            afterShowing?.Invoke();
            return Task.CompletedTask;
        }, click.Task, clock);

    /// <summary>Every wait ends at once, a step later.</summary>
    sealed class HurriedClock : TimeProvider
    {
        public DateTimeOffset Now { get; private set; } = start;
        public TimeSpan Step { get; set; } = TimeSpan.FromMinutes(30);

        public override DateTimeOffset GetUtcNow() => Now;

        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
        {
            // Time moves when a timer is made, by one step whatever wait was asked for. The real
            // timer below is due at once, so the waiting code goes on without delay.
            Now += Step;
            return base.CreateTimer(callback, state, TimeSpan.Zero, period);
        }
    }
}
