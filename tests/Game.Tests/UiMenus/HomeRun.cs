/*
 * Starts a game at its home screen and gives tests short ways to reach and tap its live parts. The
 * properties look things up again on each read, so they follow whatever is open and need a started
 * run.
 */
using Tavolix.Stage;

namespace Tavolix.UiMenus;

/// <summary>The real game at its home screen.</summary>
static class HomeRun
{
    public static UIMainMenuTab Bar => World.Current.Find<UIMainMenuTab>()!;
    public static ModalLevelSelectContext.UIView Page => World.Current.Find<ModalLevelSelect>()!.UIPresenter.View;
    public static Modal? Modal => GameWindows.Modals.Current;
    public static int Coins => (int)Wallet.Coins.Value;

    public static GameRun At(int level, Action? prepare = null, bool developer = false)
    {
        var run = new GameRun(new Options { Level = level, Developer = developer }, prepare).Started();
        run.Hand.Seconds(1);
        return run;
    }

    /// <summary>Taps, and waits for what that opens or closes.</summary>
    public static void Click(this GameRun run, Component button)
    {
        // The second after the tap is game time, so a test that times something must count it.
        run.Hand.Tap(button.Node);
        run.Hand.Seconds(1);
    }

    public static void TakeReward(this GameRun run) =>
        run.Click(((ActivityShowReward)GameWindows.Activities.Activities[nameof(ActivityShowReward)]).UIPresenter.View.BtnClose);
}
