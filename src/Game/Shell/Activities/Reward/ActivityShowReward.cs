/*
 * Takes the pending rewards from the reward manager, shows them and lets the player close the
 * window. The model is initialized first and points at the manager's list; Present then fills the
 * view from it and empties it. The modal's presenter uses the same model and view.
 */
using System.Numerics;
using R3;

namespace Tavolix.Shell;

/// <summary>Shows what the player was just given.</summary>
public sealed class ActivityShowReward : Activity<ActivityShowRewardContext.UIPresenter>;

public static partial class ActivityShowRewardContext
{
    public sealed class UIModel : IAModel
    {
        /// <summary>The reward manager's own list of pending rewards, not a copy.</summary>
        public List<GameResource> CurrentRewards { get; private set; } = [];

        public Task Initialize(Args args)
        {
            CurrentRewards = RewardManager.Instance.Rewards;
            return Task.CompletedTask;
        }
    }

    public sealed partial class UIView : IAView
    {
        /// <summary>Shows the pending rewards, empties their list and binds the button.</summary>
        public void Present(UIModel model, Func<Task> close, CancellationToken open)
        {
            InitData(model.CurrentRewards);
            // This empties the model's list too, as both are one, so it must follow InitData.
            // Rewards already shown do not come up again in the next window.
            RewardManager.Instance.ClearRewards();
            BtnClose.SetOnClickDestination(close).RegisterTo(open);
        }

        public void InitData(IReadOnlyCollection<GameResource> rewards)
        {
            // The cell size comes first and the card last, since FitCard reads both the cell size
            // and the filled slots.
            SetGridSize(rewards.Count);
            MainContentReward.InitData(rewards);
            FitCard();
        }

        /// <summary>
        /// Cells shrink as rewards grow in number: 2 get 350, 3 to 5 get 250, and 6 or more get
        /// 200.
        /// </summary>
        public void SetGridSize(int amount) => GridLayoutGroup.Cell = new Vector2(amount <= 2 ? 350 : amount <= 5 ? 250 : 200);
    }

    public sealed class UIPresenter : ActivityPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            View.Present(Model, CloseAsync, Open);
        }
    }
}
