namespace Tavolix.Services;

/// <summary>The pause before a failed load is tried again. It doubles with each failure in a row, up to about a minute.</summary>
sealed class RetryPause(Component owner)
{
    const double First = 2, Longest = 64;

    double seconds = First;

    public void Reset() => seconds = First;

    public async Task Then(Action retry)
    {
        double pause = seconds;
        seconds = Math.Min(seconds * 2, Longest);
        await Wait.UnscaledSeconds(pause, owner.Life);
        retry();
    }
}
