using System.Numerics;

namespace Tavolix.Shell;

public sealed partial class ActivityBlockContext
{
    /// <summary>
    /// Short-lived things that anybody may ask for, whatever window is on top. Empty until the activity stands: call them with
    /// <c>?.Invoke</c>.
    /// </summary>
    public static class Events
    {
        public static ref Action? CallAdsUnAvailable => ref Heard.CallAdsUnAvailable;
        public static ref Action<bool>? WaitForPurchase => ref Heard.WaitForPurchase;
        public static ref Action<bool>? LoadingData => ref Heard.LoadingData;
        /// <summary>Shows what a bundle holds: (whether to show it, what it holds, place in the world)</summary>
        public static ref Action<bool, GameResource[]?, Vector3>? ShowInfo => ref Heard.ShowInfo;
        /// <summary>(coins, place in the world)</summary>
        public static ref Action<int, Vector3>? PlayUICoinEffect => ref Heard.PlayUICoinEffect;

        sealed class Handlers
        {
            public Action? CallAdsUnAvailable;
            public Action<bool>? WaitForPurchase, LoadingData;
            public Action<bool, GameResource[]?, Vector3>? ShowInfo;
            public Action<int, Vector3>? PlayUICoinEffect;
        }

        static readonly PerWorld<Handlers> handlers = new(() => new());
        static Handlers Heard => handlers.Value;
    }
}
