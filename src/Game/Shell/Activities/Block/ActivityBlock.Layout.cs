/*
 * Builds the node tree of the activity that lies over all windows and declares the parts its view
 * works on. Build makes the two waiting cards and the notice hidden, then hands them to the view.
 * From then on they change only through the view's methods, which the presenter puts into Events
 * when the activity is initialized.
 */
namespace Tavolix.Shell;

public static partial class ActivityBlockContext
{
    const int NoAdvert = 1034, PleaseWait = 1022, Loading = 1019;

    public sealed partial class UIView
    {
        public required Group MainView { get; init; }
        /// <summary>The notice that there is no advert, and where it starts and ends its rise.</summary>
        public required Group AdsUnAvailable { get; init; }
        /// <summary>
        /// The notice moves from the first node's position to the second's, here from height 100 to
        /// 200, so moving these nodes changes its path without touching the tween.
        /// </summary>
        public required Node AdsUnAvailablePos0 { get; init; }
        public required Node AdsUnAvailablePos1 { get; init; }
        public required Node WaitPurchasingGroup { get; init; }
        public required Node LoadingDataGroup { get; init; }
        public required Node UICoinEffectContainer { get; init; }
    }

    [Sample(nameof(ActivityBlock))]
    static async Task Sample()
    {
        // The handler is null until the presenter's Initialize has run, so the showing is awaited
        // before the event is called.
        await GameWindows.Activities.ShowAsync<ActivityBlock>();
        Events.WaitForPurchase!(true);
    }

    [Template(nameof(ActivityBlock))]
    static ActivityBlock Build()
    {
        var activity = new Node(nameof(ActivityBlock)).Add<ActivityBlock>();
        var main = Kit.Area(activity, 0, 0).Fill();
        activity.UIPresenter.View = new()
        {
            MainView = main.Add<Group>(),
            UICoinEffectContainer = Kit.Area(main, 0, 0).Fill(),
            WaitPurchasingGroup = Blocker(main, PleaseWait),
            LoadingDataGroup = Blocker(main, Loading),
            AdsUnAvailable = Notice(main),
            AdsUnAvailablePos0 = Kit.Area(main, 0, 0).At(0, 100),
            AdsUnAvailablePos1 = Kit.Area(main, 0, 0).At(0, 200),
        };
        return activity;
    }

    static Group Notice(Node main)
    {
        var notice = Kit.Body(main, 860, 140, Look.Counter).Hidden();
        Kit.Icon(notice, "ad", 100).Left(50);
        Kit.Text(notice, NoAdvert, Look.Heading).Fill(new Edges(170, 10, 50, 14));
        // The group supplies the Alpha that CallAdsUnAvailable tweens.
        return notice.Node.Add<Group>();
    }

    /// <summary>A waiting card that keeps the pointer from all beneath it.</summary>
    static Node Blocker(Node main, int text)
    {
        var blocker = Kit.Area(main, 0, 0).Fill().Hidden();
        Kit.Dim(blocker);
        var card = Kit.Card(blocker, 620, 300);
        Kit.Icon(card, "clock", 120).Top(40).Node.Add(new Sway { Degrees = 14 });
        Kit.Text(card, text).Bottom(36);
        return blocker;
    }
}
