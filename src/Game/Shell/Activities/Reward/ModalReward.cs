/*
 * Wraps the reward activity's model, view and layout in a modal window. A change to BuildView or
 * Present therefore shows in both.
 */
namespace Tavolix.Shell;

/// <summary>The same as <see cref="ActivityShowReward"/>, as a modal.</summary>
public sealed class ModalReward : Modal<ModalRewardContext.UIPresenter>;

public static class ModalRewardContext
{
    public sealed class UIPresenter : StackPresenter<ActivityShowRewardContext.UIModel, ActivityShowRewardContext.UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            // The base call comes first, since Present reads the rewards from the initialized
            // model.
            View.Present(Model, CloseAsync, Open);
        }
    }

    [Template(nameof(ModalReward))]
    static ModalReward Build()
    {
        var window = Kit.Window<ModalReward>();
        window.UIPresenter.View = ActivityShowRewardContext.BuildView(window);
        return window;
    }
}
