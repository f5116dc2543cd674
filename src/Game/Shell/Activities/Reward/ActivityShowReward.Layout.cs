/*
 * Lays out the reward card and fits it to the number of rewards. BuildView makes the content for
 * both the activity and the modal, while the dim and the enter and exit animations belong to the
 * activity's Build alone. The card's final height is known only when the view has received its
 * rewards, so FitCard runs at the end of InitData.
 */
namespace Tavolix.Shell;

public static partial class ActivityShowRewardContext
{
    const int Rewards = 1037;
    const float CellsWidth = 860;

    public sealed partial class UIView
    {
        public required Group MainView { get; init; }
        public required MainContentReward MainContentReward { get; init; }
        public required Grid GridLayoutGroup { get; init; }
        public required Button BtnClose { get; init; }
        /// <summary>The card together with its host.</summary>
        public required Node Card { get; init; }

        /// <summary>The card is as high as its lines of cells need.</summary>
        void FitCard()
        {
            // Four rewards stand two by two, not as three and one.
            GridLayoutGroup.Node.Rect.Width = MainContentReward.slotActive.Count == 4 ? 2.5f * GridLayoutGroup.Cell.X : CellsWidth;
            // The height read next depends on the width just set, so the cells must be arranged
            // first. With four rewards a cell is 250 wide and the grid 625: two cells fit, three
            // would need 750.
            GridLayoutGroup.ArrangeNow();
            // The grid counts as at least 300 high: one of 250 gives a card of 750, one of 500
            // gives 950.
            Card.Rect.Height = Math.Max(GridLayoutGroup.Node.Rect.Height, 300) + 450;
        }
    }

    /// <summary>
    /// The rewards go into the manager's pending list, because that is where the window's model
    /// takes them from.
    /// </summary>
    [Sample(nameof(ActivityShowReward), nameof(ModalReward))]
    static void Sample() =>
        RewardManager.Instance.Rewards.AddRange(new(CurrencyType.Money, 250), new(BoosterType.Pack, 2), new(CurrencyType.Life, 1));

    [Template(nameof(ActivityShowReward))]
    static ActivityShowReward Build()
    {
        var activity = new Node(nameof(ActivityShowReward)).Add<ActivityShowReward>();
        var dim = Kit.Dim(activity);
        var view = BuildView(activity);
        activity.UIPresenter.View = view;
        var card = view.Card;
        // Remembered before any animation changes it, so that each entrance ends at the darkness
        // the dim was built with.
        float dusk = dim.Alpha;
        activity.EnterAnimation = new FeedbackTransitionAnimation(0.25f, _ => new Sequence()
            .Then(() => Tween.Run(0f, dusk, 0.1f, alpha => dim.Alpha = alpha, owner: dim))
            .With(() => Tween.Run(0.6f, 1f, 0.25f, size => card.LocalScale = new(size), Ease.OutBack, owner: card)));
        // The exit fades the whole activity, dim included, while the card shrinks a little.
        activity.ExitAnimation = new FeedbackTransitionAnimation(0.15f, _ => new Sequence()
            .Then(() => Tween.Run(1f, 0f, 0.15f, alpha => activity.Alpha = alpha, owner: activity))
            .With(() => Tween.Run(1f, 0.85f, 0.15f, size => card.LocalScale = new(size), owner: card)));
        return activity;
    }

    internal static UIView BuildView(Window window)
    {
        Kit.Rays(window).At(0, 300);
        // The chef stands on the card's upper edge, which moves with the number of rewards.
        var stand = Kit.Area(window, 980, 960).At(0, -210);
        Kit.Host(stand, "chef", "happy", 1.5f).Top(-70);
        var card = Kit.Card(stand, 980, 960, Rewards).Fill();
        var rewards = Kit.Rewards(Kit.Field(card, 0, 0).Fill(new Edges(40, 120, 40, 250)), CellsWidth, 350, popsIn: true);
        return new()
        {
            MainView = window.CanvasGroup,
            Card = stand,
            MainContentReward = rewards,
            GridLayoutGroup = rewards.Get<Grid>()!,
            BtnClose = Kit.Button(card, Look.Go, Words.Claim).Bottom(60).OnEscape(),
        };
    }
}
