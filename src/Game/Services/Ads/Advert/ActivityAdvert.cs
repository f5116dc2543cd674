/*
 * Runs a five-second advert and reports whether it was watched to the end. The model takes the
 * caller's TaskCompletionSource, the presenter counts down and has the view reveal a dish and a
 * line in turn, and closing the window completes the source. Both buttons only close; the result
 * depends on whether the countdown had finished.
 */
using System.Globalization;
using System.Numerics;
using R3;

namespace Tavolix.Services;

/// <summary>A short advert. Its button gives nothing before the end.</summary>
public sealed class ActivityAdvert : Activity<ActivityAdvertContext.UIPresenter>;

public static partial class ActivityAdvertContext
{
    public const int Seconds = 5;

    public sealed class UIModel : IAModel
    {
        public bool IsWatched { get; set; }
        /// <summary>Whether it was watched; known when the advert is gone.</summary>
        public TaskCompletionSource<bool>? Answer { get; private set; }

        public Task Initialize(Args args)
        {
            (IsWatched, Answer) = (false, args.Get<TaskCompletionSource<bool>>(0));
            return Task.CompletedTask;
        }
    }

    public sealed partial class UIView : IAView
    {
        public Task Initialize(Args args)
        {
            BtnClaim.Node.IsActive = Bubble.Node.IsActive = false;
            foreach (var dish in Dishes) dish.IsActive = false;
            return Task.CompletedTask;
        }

        public void ShowScene(int number)
        {
            // The countdown can ask for the same scene in two seconds running, so one already
            // shown must not pop or sound again.
            if (Dishes[number].IsActive) return;
            GameManager.Instance.GetLocalizeTxt(Bubble.Label(), lines[number]);
            Pop(Bubble.Node);
            Pop(Dishes[number]);
            AudioManager.Instance.PlaySoundFx(AudioKey.SfxDropSkewer, 0);
        }

        public void ShowEnd()
        {
            TxtTime.Text = "0";
            Pop(BtnClaim.Node);
            AudioManager.Instance.PlaySoundFx(AudioKey.SfxUIRewardClaim, 0);
        }

        static void Pop(Node node)
        {
            node.IsActive = true;
            Tween.Run(0f, 1f, 0.3f, size => node.LocalScale = new Vector3(size), Ease.OutBack, owner: node, unscaled: true);
        }
    }

    public sealed class UIPresenter : ActivityPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            View.BtnClose.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            View.BtnClaim.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            // Reads IsWatched when Open ends, not now, so leaving early answers false and leaving
            // after the countdown answers true.
            Open.Register(() => Model.Answer?.TrySetResult(Model.IsWatched));
        }

        public override void DidEnter(Args args) => Run().Forget();

        async Task Run()
        {
            for (int left = Seconds; left > 0; left--)
            {
                View.TxtTime.Text = left.ToString(CultureInfo.InvariantCulture);
                // Integer division spreads the three lines over five seconds: the scenes are 0, 0,
                // 1, 1, 2, which stays within the array.
                View.ShowScene((Seconds - left) * lines.Length / Seconds);
                await Wait.UnscaledSeconds(1, Open);
            }
            // Set before the claim button appears, so that pressing it can't close the advert with
            // false.
            Model.IsWatched = true;
            View.ShowEnd();
        }
    }
}
