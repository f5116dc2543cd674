/*
 * Carries out the script steps that need to know the game: winning or losing a level, tapping a
 * button until it is gone, closing windows and listing what the player owns. Win and Lose start at
 * BeginLevel, which clears the introductions and hands back a player for the running board. TapAll
 * and Dismiss close windows through CloseTop, which presses Back. A wait that runs out throws a
 * StageException through Require or Await.
 */
using System.Globalization;
using Tavolix.Board;
using Tavolix.Engine;
using Tavolix.Events;
using Tavolix.Foundation;
using Tavolix.PlayerState;
using Tavolix.Shell;
using Tavolix.UiFramework;
using Tavolix.UiLevel;

namespace Tavolix.Stage;

// The steps that know the game: what a player does without thinking of single taps.
sealed partial class Script
{
    const int MostTaps = 50;

    static ModalContainer Modals => GameWindows.Modals;
    static bool ShowsReward => GameWindows.Activities.IsShown<ActivityShowReward>();

    void Win()
    {
        var player = BeginLevel();
        bool isWon = false;
        void Won() => isWon = true;
        // The handler must be on before Play, since the level completes while Play runs. Play also
        // returns when the level is lost, so isWon is what tells the two apart.
        GameGlobalEvent.OnLevelComplete += Won;
        player.Play();
        GameGlobalEvent.OnLevelComplete -= Won;
        Require(isWon, $"the level was lost{(player.GaveUp == "" ? "" : $" ({player.GaveUp})")}");
        stage.Await(() => Modals.Modals.Any(modal => modal is ModalWin), "the win window does not come");
        stage.Settle();
    }

    void Lose()
    {
        var player = BeginLevel();
        // The touch is repeated at each look until the pause ends, because the countdown awaited
        // below needs a running clock.
        Await(() =>
        {
            player.Touch();
            return !GamePlayManager.Instance.IsPauseGame;
        }, GameStage.Limit, "the clock does not start");
        // The bound is the time left on the level plus a margin, so a level that runs out normally
        // has room to open its window.
        Require(Hand.Until(() => Modals.Current is not null, GamePlayManager.Instance.RemainingTime + GameStage.Limit), "the level goes on");
        stage.Settle();
    }

    LivePlayer BeginLevel()
    {
        stage.Settle();
        Hand.Seconds(1);
        // What the level introduces is read first.
        while (Modals.Current is ModalNewObject)
        {
            Film(nameof(ModalNewObject));
            Tap(nameof(ModalNewObjectContext.UIView.ClaimBtn));
        }
        // A missing manager, a missing board and a level already completed all fail here.
        if (GamePlayManager.Instance is not { CurrentLevel: { } board, LevelCompleted.Value: false }) throw new StageException("no level is running");
        Film("board");
        // Seeded from the options, so each level begun with the same seed starts from the same
        // random numbers.
        return new LivePlayer(Hand, board, new Random(stage.Options.Seed)) { IsHasty = stage.Options.Haste };
    }

    void TapAll(string name)
    {
        // Long enough for a list to move on, and for the guard against double clicks to end.
        const double Pause = 1.6;
        // Looks afresh each round, since a tap may remove the button. No button at the start means
        // no tap and no failure; one still there after 50 taps fails.
        for (int taps = 0; stage.See().Buttons.Any(button => button.AnswersTo(name)); taps++)
        {
            Require(taps < MostTaps, "the button stays");
            Tap(name);
            Hand.Seconds(Pause);
            // A reward left open could cover the button, and the loop would end too early.
            if (!ShowsReward) continue;
            CloseTop();
            Hand.Seconds(Pause);
        }
    }

    void Dismiss()
    {
        // Longer than any window waits before it opens by itself.
        const double Quiet = 1.5;
        // Calm must last without a break: one restless look sets it back to 0, so with looks 0.2
        // seconds apart it takes eight calm ones in a row.
        for (double waited = 0, calm = 0; calm < Quiet; waited += Glance)
        {
            Require(waited < 2 * GameStage.Limit, "the home screen does not come to rest");
            calm = UnaskedWindow.IsHomeCalm ? calm + Glance : 0;
            if (calm == 0 && CanClose()) output.WriteLine($"  dismissed {CloseTop()}");
            Hand.Seconds(Glance);
        }
    }

    /// <summary>In a level Escape opens the settings, which closes nothing.</summary>
    bool CanClose() => stage.See().Buttons.Any(button => button.IsWayOut && !button.AnswersTo(nameof(ScreenInGameContext.UIView.SettingBtn)));

    /// <returns>The window's name.</returns>
    string CloseTop()
    {
        stage.Settle();
        Await(CanClose, GameStage.Limit, "the window cannot be closed");
        // The name and the picture are taken before the key is pressed, while the window is still
        // there.
        string name = stage.See().Windows[0].Name;
        Film(name);
        Press(nameof(Key.Back));
        return name;
    }

    string Ledger()
    {
        var owned = ResourceDataSave.Instance.Resources;
        float Count(Func<Enum?, bool> counts) => owned.Where(resource => counts(resource.GetSpecificType())).Sum(resource => resource.Value);
        return string.Create(CultureInfo.InvariantCulture, $"{stage.Clock.GetUtcNow():ddd MMM dd HH:mm}  level {GameManager.Instance.Level.Value,3}"
            + $"  coins {Count(type => type is CurrencyType.Money),5}  boosters {Count(type => type is BoosterType),3}"
            + $"  lives {Count(type => type is CurrencyType.Life)}{(PlayerResourceManager.Instance.HasInfiniteLife ? ", endless" : "")}");
    }
}
