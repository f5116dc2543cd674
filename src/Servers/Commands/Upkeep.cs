using static Tavolix.Servers.Calendar;

namespace Tavolix.Servers;

/// <summary>
/// What happens because time passes. It runs ahead of a command instead of on a timer, so residents have played on after a week without a
/// running server as well as after a minute. What has expired is deleted only when midnight passes while the servers run.
/// </summary>
sealed class Upkeep(Database database, TimeProvider clock)
{
    long lastMinute, lastDay;

    public Task RunIfDue()
    {
        long now = clock.Now();
        if (Interlocked.Exchange(ref lastMinute, now / Minute) == now / Minute) return Task.CompletedTask;
        return database.Write(db =>
        {
            TeamEvent.MendEnds(db, now);
            Residents.CatchUp(db, now);
            // Only at a midnight that comes while the servers run: a date that was just set may be wrong, and what it deletes stays lost.
            if (now / Day == lastDay + 1) Sweep(db, now);
            lastDay = now / Day;
        });
    }

    /// <summary>Only frees space: every read leaves out what has expired by itself.</summary>
    static void Sweep(Sql db, long now) => db.Run($"""
        delete from mails where time <= {now - Mailbox.Lifetime};
        delete from life_requests where closes <= {now};
        delete from lives where claimed and time < {now - 30 * Day};
        delete from week_groups where week < {WeekOf(now) - 1};
        delete from month_scores where month < {MonthOf(now) - MonthlyBoard.EarlierMonths};
        delete from logins where issued <= {now - Logins.RefreshLifetime}
        """);
}
