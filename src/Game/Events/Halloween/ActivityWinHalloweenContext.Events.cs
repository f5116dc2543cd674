namespace Tavolix.Events;

public static partial class ActivityWinHalloweenContext
{
    /// <summary>Empty while the overlay is not there: call them with <c>?.Invoke</c>.</summary>
    public static class Events
    {
        public static ref Func<Task>? OnHideActivityWinHalloween => ref hide.Value;

        static readonly PerWorld<Func<Task>?> hide = new(() => null);
    }
}
