/*
 * Builds the loading curtain from the shared LoadingView and hands its cover, slider and label to
 * the view. The presenter drives these three by itself once the curtain has entered.
 */
namespace Tavolix.Shell;

public static partial class ActivityLoadingContext
{
    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required Slider Slider { get; init; }
        public required Label TxtLoading { get; init; }
    }

    [Sample(nameof(ActivityLoading), Seconds = 0.4)]
    static void Sample() { }

    /// <summary>Looks like the home screen without its buttons, so that only these seem to go.</summary>
    [Template(nameof(ActivityLoading))]
    static ActivityLoading Build()
    {
        var activity = new Node(nameof(ActivityLoading)).Add<ActivityLoading>();
        // Only the entrance is set here: the presenter fades the cover out itself before it
        // closes, and sets its alpha back to 1 before the next entrance.
        activity.EnterAnimation = new FadeAnimation(0, 1, 0.12f);
        var main = Kit.Area(activity, 0, 0).Fill();
        var loading = LoadingView.Build(main);
        activity.UIPresenter.View = new()
        {
            MainView = loading.Cover,
            Slider = loading.LoadProgressSlider,
            TxtLoading = loading.LoadProgressText,
        };
        return activity;
    }
}
