namespace Tavolix.UiFramework;

public sealed record ScreenOptions(string ResourcePath) : ViewOptions(ResourcePath)
{
    /// <summary>Whether this screen stays beneath the next one, to come back when that is popped.</summary>
    public bool Stack { get; init; } = true;
}

/// <summary>The layer of screens.</summary>
public sealed class ScreenContainer : StackContainer<ScreenContainer, Screen>
{
    public IReadOnlyList<Screen> Screens => Windows;
    private protected override bool StaysBeneath(ViewOptions options) => options is not ScreenOptions { Stack: false };

    private protected override Task AccompanyAsync(Screen screen, ViewOptions options)
    {
        screen.SortAmongSiblings();
        return Task.CompletedTask;
    }
}
