using System.Numerics;

namespace Tavolix.UiLevel;

public static partial class ScreenInGameContext
{
    /// <summary>
    /// What the board asks of the level's screen. Empty while the screen is not there: call them with <c>?.Invoke</c>.
    /// </summary>
    public static class Events
    {
        public static ref Func<Node>? GetNewBoosterHoldedPlace => ref Heard.GetNewBoosterHoldedPlace;
        /// <summary>(booster, place in the world where it comes from)</summary>
        public static ref Action<BoosterType, Vector3>? GetBoosterOnTutorial => ref Heard.GetBoosterOnTutorial;
        public static ref Action<BoosterType>? ShowBoosterSelected => ref Heard.ShowBoosterSelected;
        public static ref Action<BoosterType>? ShowBoosterHint => ref Heard.ShowBoosterHint;
        public static ref Action? HideBoosterHint => ref Heard.HideBoosterHint;
        /// <summary>(seconds left)</summary>
        public static ref Action<float>? UpdateRemainTimeView => ref Heard.UpdateRemainTimeView;
        public static ref Action<BoosterType>? ShowExtraBoosterSelected => ref Heard.ShowExtraBoosterSelected;
        public static ref Action? HideBoosterSelected => ref Heard.HideBoosterSelected;
        public static ref Func<Task>? CloseScreen => ref Heard.CloseScreen;
        public static ref Action? LoadNewLevelInfo => ref Heard.LoadNewLevelInfo;
        /// <summary>(whether the revive adds time)</summary>
        public static ref Action<bool>? RunClock => ref Heard.RunClock;
        /// <summary>False while a finger is on the board.</summary>
        public static ref Action<bool>? SetScreenInteractable => ref Heard.SetScreenInteractable;

        sealed class Handlers
        {
            public Func<Node>? GetNewBoosterHoldedPlace;
            public Func<Task>? CloseScreen;
            public Action<BoosterType, Vector3>? GetBoosterOnTutorial;
            public Action<BoosterType>? ShowBoosterSelected, ShowBoosterHint, ShowExtraBoosterSelected;
            public Action<float>? UpdateRemainTimeView;
            public Action<bool>? RunClock, SetScreenInteractable;
            public Action? HideBoosterHint, HideBoosterSelected, LoadNewLevelInfo;
        }

        static readonly PerWorld<Handlers> handlers = new(() => new());
        static Handlers Heard => handlers.Value;
    }
}
