namespace Tavolix.Services;

/// <summary>
/// Whom to tell what happens to an advert: the network tells a controller, and the controller the manager. Each kind of
/// advert uses some of these.
/// </summary>
public sealed record AdListener
{
    public Action? Loaded { get; init; }
    public Action? LoadFailed { get; init; }
    public Action? Displayed { get; init; }
    public Action? DisplayFailed { get; init; }
    /// <summary>A rewarded advert was watched to its end. Comes before <see cref="Closed"/>.</summary>
    public Action? Earned { get; init; }
    /// <summary>A full-screen advert is gone; with whether it earned its reward.</summary>
    public Action<bool>? Closed { get; init; }
    /// <summary>A banner has taken its large form.</summary>
    public Action? Expanded { get; init; }
    public Action? Collapsed { get; init; }
    public Action? Hidden { get; init; }
    /// <summary>An advert was seen; with its unit id and what it brought in dollars.</summary>
    public Action<string, double>? Paid { get; init; }
}
