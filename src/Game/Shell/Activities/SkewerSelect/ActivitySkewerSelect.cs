/*
 * Declares an activity with an empty model, a presenter that adds nothing to its base, and a view
 * that holds only the window's own group.
 */
namespace Tavolix.Shell;

/// <summary>An empty activity, reserved for choosing a skewer. Nothing opens it.</summary>
public sealed class ActivitySkewerSelect : Activity<ActivitySkewerSelectContext.UIPresenter>;

public static class ActivitySkewerSelectContext
{
    public sealed class UIModel : IAModel;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
    }

    public sealed class UIPresenter : ActivityPresenter<UIModel, UIView>;

    [Sample(nameof(ActivitySkewerSelect), IsBlank = true)]
    static void Sample() { }

    [Template(nameof(ActivitySkewerSelect))]
    static ActivitySkewerSelect Build()
    {
        var activity = Kit.Window<ActivitySkewerSelect>();
        // MainView is a required member, so even a window without content must hand over its
        // group.
        activity.UIPresenter.View = new() { MainView = activity.CanvasGroup };
        return activity;
    }
}
