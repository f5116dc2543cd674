namespace Tavolix.UiLevel;

/// <summary>Asks before a level is left for good.</summary>
public sealed class ModalLeaveGame : Modal<ModalLeaveGameContext.UIPresenter>;

public static class ModalLeaveGameContext
{
    const int Title = 1059, Leave = 47;

    [Template(nameof(ModalLeaveGame))]
    static ModalLeaveGame Build()
    {
        var window = Kit.Window<ModalLeaveGame>();
        window.UIPresenter.View = GiveUpView.Build(window, Title, Leave);
        return window;
    }

    public sealed class UIPresenter : GiveUpPresenter
    {
        const double StreakDelay = 1000;

        protected override async Task GiveUp()
        {
            int halloweenStreak = HalloweenDataSave.Instance.WinStreakCurrent;
            ReportLife(Model.LoseContext is null ? "quit_game" : "lose_game");
            await CloseAll();
            Lose(Model.LoseContext ?? "quit_game");
            if (IsHalloween && !await ShowLostStreak(halloweenStreak)) return;
            if (VurIdaManager.Instance.NeedShowProgress) await VurIdaManager.Instance.ShowLoseProgress(Confirm);
            else await Confirm();
        }

        /// <summary>
        /// Closes the windows beneath first, which would come forward again. The board stays in sight while the lost streak is
        /// shown, but can no longer be played.
        /// </summary>
        async Task CloseAll()
        {
            GamePlayManager.Instance.SetBlockInput(true);
            var modals = GameWindows.Modals;
            foreach (var modal in modals.Modals.ToArray()) await modals.CloseAsync(modal, playAnimation: modal == Window);
        }

        static bool IsHalloween =>
            GameFeatureManager.Instance.IsFeatureUnlocked(FeatureName.Halloween) && HalloweenManager.Instance.IsStartEvent
            && HalloweenManager.Instance.IsBetweenEvent(DateTimeManager.UtcNow);

        /// <returns>
        /// False when the game itself ends. If the streak cannot be shown, the player is still led on, since no other window is left.
        /// </returns>
        static async Task<bool> ShowLostStreak(int streak)
        {
            var activities = GameWindows.Activities;
            try
            {
                await activities.ShowAsync<ActivityWinHalloween>(streak, 0);
                await Wait.Ms(ActivityWinHalloweenContext.MoveDelay + StreakDelay, activities.Life);
            }
            catch (Exception failure)
            {
                Log.Warning($"ShowAsync: Caught exception during delay: {failure.Message}");
                if (activities.Life.IsCancellationRequested) return false;
            }
            HalloweenManager.Instance.ResetWinStreak();
            await CloseAllActivitys();
            return true;
        }

        static Task CloseAllActivitys() => ActivityWinHalloweenContext.Events.OnHideActivityWinHalloween?.Invoke() ?? Task.CompletedTask;
    }
}
