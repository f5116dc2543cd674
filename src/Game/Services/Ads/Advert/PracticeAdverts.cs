namespace Tavolix.Services;

/// <summary>Stands in where nobody advertises: the game's own chef invites the player to the stall.</summary>
public sealed class PracticeAdverts
{
    double readyAt;

    /// <returns>Whether it was watched to its end; nothing when there was none to show.</returns>
    public async Task<bool?> ShowAsync()
    {
        // The next one loads while this one runs. Who leaves early finds it half loaded.
        if (Time.UnscaledNow < readyAt) return null;
        readyAt = Time.UnscaledNow + ActivityAdvertContext.Seconds;
        var answer = new TaskCompletionSource<bool>();
        return await ActivityContainer.Find("Activities").ShowAsync(nameof(ActivityAdvert), answer) is null ? null : await answer.Task;
    }
}
