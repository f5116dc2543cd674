namespace Tavolix.Shell;

public static partial class ActivityShowRewardContext
{
    const int Rewards = 1037, Claim = 51;

    public sealed partial class UIView
    {
        public required MainContentReward MainContentReward { get; init; }
        public required Grid GridLayoutGroup { get; init; }
        public required Button BtnClose { get; init; }
    }

    [Sample(nameof(ActivityShowReward))]
    static void Sample() => RewardManager.Instance.Rewards.AddRange(new(CurrencyType.Money, 250), new(BoosterType.Pack, 2), new(CurrencyType.Life, 1));

    [Template(nameof(ActivityShowReward))]
    static ActivityShowReward Build()
    {
        var activity = new Node(nameof(ActivityShowReward)).Add<ActivityShowReward>();
        var dim = Kit.Dim(activity);
        var card = Kit.Card(activity, 960, 960, Rewards);
        var field = Kit.Field(card, 860, 590).Top(120);
        var rewards = Kit.Rewards(field, 840, 350, popsIn: true);
        activity.UIPresenter.View = new()
        {
            MainContentReward = rewards,
            GridLayoutGroup = rewards.Get<Grid>()!,
            BtnClose = Kit.Button(card, Look.Go, Claim).Bottom(60).OnEscape(),
        };
        float dusk = dim.Alpha;
        activity.EnterAnimation = new FeedbackTransitionAnimation(0.25f, _ => new Sequence()
            .Then(() => Tween.Run(0f, dusk, 0.1f, alpha => dim.Alpha = alpha, owner: dim))
            .With(() => Tween.Run(0.6f, 1f, 0.25f, size => card.Node.LocalScale = new(size), Ease.OutBack, owner: card)));
        return activity;
    }
}
