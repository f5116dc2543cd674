namespace Tavolix;

/// <summary>Finds what nobody has thought of: a player who taps buttons and places in any order, at any moment.</summary>
public class AnyTapsTests
{
    const int Taps = 900;

    [Theory]
    [InlineData(3)]
    [InlineData(12)]
    [InlineData(22)]
    [InlineData(45)]
    public void Whatever_is_tapped_nothing_fails_and_nothing_stays_blocked(int level)
    {
        using var run = GameRun.AtLevel(level);
        var random = new Random(level);
        for (int i = 0; i < Taps; i++)
        {
            if (random.Next(25) == 0) EndLevel(isWon: random.Next(2) == 0);
            if (random.Next(3) > 0 && Buttons() is [_, ..] buttons) run.Hand.Tap(buttons[random.Next(buttons.Count)].Node);
            else run.Hand.Tap(random.Next(540), random.Next(960));
            run.Hand.Frames(random.Next(4) == 0 ? random.Next(1, 240) : random.Next(1, 12));
        }
        run.Hand.Seconds(10);
        Assert.All<WindowContainerBase>([Modals, Screens, Activities], layer => Assert.True(layer is { IsInTransition: false, Interactable: true }));
        Assert.DoesNotContain("ActivityLoading", Activities.Activities.Keys);
    }

    static ModalContainer Modals => GameWindows.Modals;
    static ScreenContainer Screens => GameWindows.Screens;
    static ActivityContainer Activities => GameWindows.Activities;

    /// <summary>Those of the foremost window.</summary>
    static List<Button> Buttons()
    {
        var buttons = new List<Button>();
        foreach (var window in Activities.Activities.Values.Reverse().Concat<Window?>([Modals.Current, Screens.Current]))
        {
            window?.Node.GetAllInChildren(buttons);
            if (buttons.Count > 0) break;
        }
        return buttons;
    }

    /// <summary>Taps alone would hardly get there.</summary>
    static void EndLevel(bool isWon)
    {
        var level = GamePlayManager.Instance;
        if (level.CurrentLevel is null || level.IsPauseGame || level.BlockInput) return;
        if (isWon) GameGlobalEvent.OnWin?.Invoke();
        else level.RemainingTime.Value = 1;
    }
}
