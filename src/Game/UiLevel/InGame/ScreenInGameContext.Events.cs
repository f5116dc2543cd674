using System.Numerics;

namespace Tavolix.UiLevel;

public static partial class ScreenInGameContext
{
    /// <summary>
    /// What the board asks of the level's screen. Empty while the screen is not there: call them with <c>?.Invoke</c>.
    /// </summary>
    public static class Events
    {
        public static ref Func<Node>? GetNewBoosterHoldedPlace => ref Subscribed.GetNewBoosterHoldedPlace;
        /// <summary>Has a new booster fly to the bar from a place in the world.</summary>
        public static ref Action<BoosterType, Vector3>? GetBoosterOnTutorial => ref Subscribed.GetBoosterOnTutorial;
        public static ref Action<BoosterType>? ShowBoosterSelected => ref Subscribed.ShowBoosterSelected;
        public static ref Action<BoosterType>? ShowBoosterHint => ref Subscribed.ShowBoosterHint;
        public static ref Action? HideBoosterHint => ref Subscribed.HideBoosterHint;
        /// <summary>Shows how many seconds are left.</summary>
        public static ref Action<float>? UpdateRemainTimeView => ref Subscribed.UpdateRemainTimeView;
        public static ref Action<BoosterType>? ShowExtraBoosterSelected => ref Subscribed.ShowExtraBoosterSelected;
        public static ref Action? HideBoosterSelected => ref Subscribed.HideBoosterSelected;
        public static ref Func<Task>? CloseScreen => ref Subscribed.CloseScreen;
        public static ref Action? LoadNewLevelInfo => ref Subscribed.LoadNewLevelInfo;
        /// <summary>Has the clock run on after a revive; true if that adds time.</summary>
        public static ref Action<bool>? RunClock => ref Subscribed.RunClock;
        /// <summary>False while a finger is on the board.</summary>
        public static ref Action<bool>? SetScreenInteractable => ref Subscribed.SetScreenInteractable;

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
        static Handlers Subscribed => handlers.Value;
    }
}
