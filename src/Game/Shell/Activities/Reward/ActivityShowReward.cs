using System.Numerics;
using R3;

namespace Tavolix.Shell;

/// <summary>Shows what the player was just given.</summary>
public sealed class ActivityShowReward : Activity<ActivityShowRewardContext.UIPresenter>;

public static partial class ActivityShowRewardContext
{
    public sealed class UIModel : IAModel
    {
        /// <summary>The very list of what waits to be shown.</summary>
        public List<GameResource> CurrentRewards { get; private set; } = [];

        public Task Initialize(Args args)
        {
            CurrentRewards = RewardManager.Instance.Rewards;
            return Task.CompletedTask;
        }
    }

    public sealed partial class UIView : IAView
    {
        public void InitData(IReadOnlyCollection<GameResource> rewards)
        {
            SetGridSize(rewards.Count);
            MainContentReward.InitData(rewards);
        }

        public void SetGridSize(int amount) => GridLayoutGroup.Cell = new Vector2(amount <= 2 ? 350 : amount <= 5 ? 250 : 200);
    }

    public sealed class UIPresenter : ActivityPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            View.InitData(Model.CurrentRewards);
            RewardManager.Instance.ClearRewards();
            View.BtnClose.SetOnClickDestination(CloseAsync).RegisterTo(Open);
        }
    }
}
