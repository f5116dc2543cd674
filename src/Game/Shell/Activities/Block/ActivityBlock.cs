using System.Numerics;

namespace Tavolix.Shell;

/// <summary>
/// Lies over all windows from the first loading to the end. It shows nothing but what others ask of it through
/// <see cref="ActivityBlockContext.Events"/>.
/// </summary>
public sealed class ActivityBlock : Activity<ActivityBlockContext.UIPresenter>;

public static partial class ActivityBlockContext
{
    /// <summary>
    /// Short-lived things that anybody may ask for, whatever window is on top. Empty until the activity stands: call them with
    /// <c>?.Invoke</c>.
    /// </summary>
    public static class Events
    {
        public static ref Action? CallAdsUnAvailable => ref Subscribed.CallAdsUnAvailable;
        public static ref Action<bool>? WaitForPurchase => ref Subscribed.WaitForPurchase;
        public static ref Action<bool>? LoadingData => ref Subscribed.LoadingData;
        /// <summary>Shows what a bundle holds beside a place in the world; false hides it.</summary>
        public static ref Action<bool, GameResource[]?, Vector3>? ShowInfo => ref Subscribed.ShowInfo;
        /// <summary>Lets so many coins rise from a place in the world.</summary>
        public static ref Action<int, Vector3>? PlayUICoinEffect => ref Subscribed.PlayUICoinEffect;

        sealed class Handlers
        {
            public Action? CallAdsUnAvailable;
            public Action<bool>? WaitForPurchase, LoadingData;
            public Action<bool, GameResource[]?, Vector3>? ShowInfo;
            public Action<int, Vector3>? PlayUICoinEffect;
        }

        static readonly PerWorld<Handlers> handlers = new(() => new());
        static Handlers Subscribed => handlers.Value;
    }

    public sealed class UIModel : IAModel;

    public sealed partial class UIView : IAView
    {
        const float RiseSeconds = 0.75f, FadeSeconds = 1.5f;

        TweenHandle adsUnAvailableMoveMotion, adsUnAvailableFadeMotion;

        public void CallAdsUnAvailable()
        {
            CancelAdsUnAvailableMotion();
            AdsUnAvailable.Node.IsActive = true;
            adsUnAvailableMoveMotion = Tween.Run(AdsUnAvailablePos0.Position, AdsUnAvailablePos1.Position, RiseSeconds,
                place => AdsUnAvailable.Node.Position = place, owner: MainView);
            // This tween counts in whole numbers: the notice does not fade, but disappears when half the time is over.
            adsUnAvailableFadeMotion = Tween.Run(1, 0, FadeSeconds, alpha => AdsUnAvailable.Alpha = alpha, owner: MainView);
        }

        void CancelAdsUnAvailableMotion()
        {
            adsUnAvailableMoveMotion.TryStop();
            adsUnAvailableFadeMotion.TryStop();
        }
        public void WaitForPurchase(bool isPurchasing) => WaitPurchasingGroup.IsActive = isPurchasing;
        public void LoadingData(bool isLoading) => LoadingDataGroup.IsActive = isLoading;

        public void ShowInfo(bool isShow, GameResource[]? rewards, Vector3 pos)
        {
            if (isShow) Tooltip.Show(pos, rewards!, options: new(StaysWhenTapped: true));
            else Tooltip.Hide();
        }

        public void PlayEffect(int coin, Vector3 pos) =>
            SimplePool.Spawn<UICoinEffect>(Template.Find(nameof(UICoinEffect)), parent: UICoinEffectContainer).Play(coin, pos);
    }

    public sealed class UIPresenter : ActivityPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            Events.CallAdsUnAvailable = View.CallAdsUnAvailable;
            Events.WaitForPurchase = View.WaitForPurchase;
            Events.LoadingData = View.LoadingData;
            Events.ShowInfo = View.ShowInfo;
            Events.PlayUICoinEffect = View.PlayEffect;
        }

        public override Task Cleanup(Args args)
        {
            Events.CallAdsUnAvailable = null;
            Events.WaitForPurchase = null;
            Events.LoadingData = null;
            Events.ShowInfo = null;
            Events.PlayUICoinEffect = null;
            return base.Cleanup(args);
        }
    }
}
