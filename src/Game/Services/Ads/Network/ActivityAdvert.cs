/*
 * Runs one showing of a full-screen advert, from filling the window to reporting whether it was
 * watched. The presenter passes the model's showing to the view, counts the seconds down and then
 * sets IsWatched. Both buttons merely close the window; closing completes Showing.Ended, on which
 * FullScreenAdvert waits before it gives a reward and reports the close.
 */
using System.Globalization;
using System.Numerics;
using R3;

namespace Tavolix.Services;

/// <summary>A full-screen advert. It can be closed at any time, but a reward comes only after the countdown.</summary>
public sealed class ActivityAdvert : Activity<ActivityAdvertContext.UIPresenter>;

public static partial class ActivityAdvertContext
{
    public const int RewardedSeconds = 5, OtherSeconds = 3;

    public sealed class UIModel : IAModel
    {
        public bool IsWatched { get; set; }
        public AdvertShowing Showing { get; private set; } = null!;

        public Task Initialize(Args args)
        {
            IsWatched = false;
            Showing = args.Get<AdvertShowing>(0)!;
            return Task.CompletedTask;
        }
    }

    public sealed partial class UIView : IAView
    {
        public void Show(AdvertShowing showing)
        {
            Poster.Show(showing.Spot);
            GameManager.Instance.GetLocalizeTxt(BtnClaim.Label(), showing.IsRewarded ? Words.Claim : Words.Continue);
            // Hidden until ShowEnd, though its text is set now, while the showing is at hand.
            BtnClaim.Node.IsActive = false;
            TxtRewardHint.Node.IsActive = showing.IsRewarded;
            Pop(Poster.Picture.Node);
        }

        /// <summary>The chef says a line and holds up a skewer each second, while he has some.</summary>
        public void ShowSecond(int number)
        {
            // A rewarded advert runs for 5 seconds but there are three lines, so seconds 3 and 4
            // change nothing here.
            if (number >= lines.Length) return;
            GameManager.Instance.GetLocalizeTxt(Bubble.Label(), lines[number]);
            Pop(Bubble.Node);
            Pop(Dishes[number]);
            AudioManager.Instance.PlaySoundFx(AudioKey.SfxDropSkewer, 0);
        }

        public void ShowEnd()
        {
            Countdown.Node.IsActive = TxtRewardHint.Node.IsActive = false;
            Pop(BtnClaim.Node);
            AudioManager.Instance.PlaySoundFx(AudioKey.SfxUIRewardClaim, 0);
        }

        static void Pop(Node node)
        {
            node.IsActive = true;
            // Unscaled, so it also plays while game time stands still. OutBack overshoots full
            // size before it settles at 1.
            Tween.Run(0f, 1f, 0.3f, size => node.LocalScale = new Vector3(size), Ease.OutBack, owner: node, unscaled: true);
        }
    }

    public sealed class UIPresenter : ActivityPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            View.Show(Model.Showing);
            View.BtnClose.SetOnClickAtOnce(CloseAsync).RegisterTo(Open);
            View.BtnClaim.SetOnClickAtOnce(CloseAsync).RegisterTo(Open);
            // Runs when Open is cancelled and reads IsWatched only then, so it reports the state
            // at closing.
            Open.Register(() => Model.Showing.Ended.TrySetResult(Model.IsWatched));
        }

        public override void DidEnter(Args args) => Run().Forget();

        async Task Run()
        {
            int seconds = Model.Showing.IsRewarded ? RewardedSeconds : OtherSeconds;
            for (int passed = 0; passed < seconds; passed++)
            {
                // Counts from the full number down to 1: 5, 4, 3, 2, 1 for a rewarded advert.
                View.Countdown.Label().Text = (seconds - passed).ToString(CultureInfo.InvariantCulture);
                View.ShowSecond(passed);
                // Tied to Open, so closing early ends the countdown here and IsWatched stays
                // false.
                await Wait.UnscaledSeconds(1, Open);
            }
            // Set before the claim button appears, so a press on it counts as watched.
            Model.IsWatched = true;
            View.ShowEnd();
        }
    }
}
