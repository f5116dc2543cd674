using System.Numerics;
using R3;

namespace Tavolix.Shell;

/// <summary>Shows what the player was just given.</summary>
public sealed class ActivityShowReward : Activity<ActivityShowRewardContext.UIPresenter>;

public static partial class ActivityShowRewardContext
{
    /// <summary>The room that an item needs at its own size.</summary>
    const float ItemSpace = 210;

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
            foreach (var cell in GridLayoutGroup.Node.Children.ToArray()) cell.Destroy();
            foreach (var reward in rewards) AddCell(reward);
        }

        void AddCell(GameResource reward)
        {
            float size = GridLayoutGroup.Cell.X;
            var cell = Kit.ListItem(GridLayoutGroup, size, size).Node;
            cell.IsActive = reward.Value > 0;
            var item = Template.Find(nameof(UIItemInfo)).Create<UIItemInfo>(cell);
            item.Init(reward);
            item.Transform.LocalScale = new Vector3(size / ItemSpace);
            // One after the other they pop up.
            cell.LocalScale = Vector3.Zero;
            Tween.Run(0f, 1f, 0.15f, scale => cell.LocalScale = new Vector3(scale), Ease.OutBack, owner: cell, delay: 0.1f * cell.SiblingIndex);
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
