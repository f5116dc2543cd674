using System.Text.RegularExpressions;
using Tavolix.Board;
using Tavolix.Engine;
using Tavolix.PlayerState;
using Tavolix.Shell;
using Tavolix.UiFramework;
using Tavolix.UiLevel;
using Tavolix.UiMenus;

namespace Tavolix.Stage;

/// <summary>Checks what must hold whatever the player has done. Each method gives the fault in words, or null.</summary>
sealed partial class Inspector(GameStage stage)
{
    const int MostMoves = 120;

    public static bool IsBoardInFront => GameManager.Instance is { InGame.Value: true, IsLoading.Value: false }
        && GameWindows.Modals is { Current: null, IsInTransition: false } && !GameWindows.Activities.IsShown<ActivityLoading>();

    public static List<Node> Slots =>
        [.. GamePlayManager.Instance.CurrentLevel!.GrillArray.SelectMany(grill => grill.GrillSlots).Select(slot => slot.SkewerPosition)];

    /// <summary>A logged error, an amount below 0, a window that is open twice, or a text that shows a broken number.</summary>
    public string? FindFault(Sight sight)
    {
        if (stage.Errors is [var error, ..]) return $"An error was logged: {error}";
        var amounts = ResourceDataSave.Instance.Resources.Concat(DelayResourceDataSave.Instance.Resources);
        if (amounts.FirstOrDefault(owned => !(owned.Value.Value >= 0)) is { } debt)
            return $"The player owns {debt.Value.Value} of {debt.GetSpecificType()}";
        if (GameWindows.Modals.Modals.CountBy(modal => modal.GetType()).FirstOrDefault(kind => kind.Value > 1).Key is { } twice)
            return $"{twice.Name} is open twice";
        return sight.Labels.Find(label => BrokenNumber.IsMatch(label.Text)) is { } broken ? $"A text reads \"{broken.Text}\"" : null;
    }

    /// <summary>Looks for a way to the Play button or to a board that answers, by Escape and by the buttons that were tried least.</summary>
    public string? FindDeadEnd()
    {
        var tries = new Dictionary<string, int>();
        for (int move = 0; move < MostMoves; move++)
        {
            stage.Hand.Seconds(1);
            var sight = stage.See();
            if (CanPlay(sight)) return null;
            var choices = sight.Buttons.Where(button => !IsBoardInFront || !IsGear(button));
            if (stage.World.WantsToQuit) stage.Restart();
            else if (move % 3 < 2 && !IsBoardInFront) stage.World.Input.KeyPressed(Key.Back);
            else if (choices.MinBy(button => (tries.GetValueOrDefault(button.Names[0]), !IsHomeTab(button))) is { } button)
            {
                tries[button.Names[0]] = tries.GetValueOrDefault(button.Names[0]) + 1;
                stage.Hand.Tap(button.At.X, button.At.Y);
            }
            // A booster may wait for its skewer.
            else if (IsBoardInFront && Slots is var slots) stage.Hand.Tap(slots[move % slots.Count]);
            else stage.Hand.Tap(stage.Options.Width / 2f, stage.Options.Height / 2f);
        }
        return $"There is no way on. Tried: {string.Join(", ", tries.Keys)}";
    }

    static bool IsHomeTab(Pressable button) => button.AnswersTo(nameof(UIMainMenuTab.ButtonHome));
    static bool IsGear(Pressable button) => button.AnswersTo(nameof(ScreenInGameContext.UIView.SettingBtn));

    static bool CanPlay(Sight sight) => IsBoardInFront
        ? GamePlayManager.Instance is { BlockInput.Value: false, LevelCompleted.Value: false, BlockUserActionCount: 0 } && sight.Buttons.Any(IsGear)
        : GameManager.Instance.IsIdleAtHome && sight.Buttons.Any(button => button.AnswersTo(nameof(ModalLevelSelectContext.UIView.BtnPlay)));

    [GeneratedRegex(@"(^|[\s:x/])-\d+(?![\d%]|$)|^-([2-9]|\d\d+)$|NaN|\{\d\}")]
    private static partial Regex BrokenNumber { get; }
}
