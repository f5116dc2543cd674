namespace Tavolix.Shell;

public static partial class ActivityBlockContext
{
    const int NoVideo = 1034, PleaseWait = 1022, Loading = 1019;

    public sealed partial class UIView
    {
        public required Group MainView { get; init; }
        public required Group AdsUnAvailable { get; init; }
        /// <summary>Between these two the notice rises.</summary>
        public required Node AdsUnAvailablePos0 { get; init; }
        public required Node AdsUnAvailablePos1 { get; init; }
        public required Node WaitPurchasingGroup { get; init; }
        public required Node LoadingDataGroup { get; init; }
        public required Node ShowInfoGroup { get; init; }
        public required Node UIItemInfoContainer { get; init; }
        public required Node UICoinEffectContainer { get; init; }
    }

    [Sample(nameof(ActivityBlock))]
    static async Task Sample()
    {
        await ActivityContainer.Find("Activities").ShowAsync<ActivityBlock>();
        Events.WaitForPurchase!(true);
    }

    [Template(nameof(ActivityBlock))]
    static ActivityBlock Build()
    {
        var activity = new Node(nameof(ActivityBlock)).Add<ActivityBlock>();
        var main = Kit.Area(activity, 0, 0).Fill();
        var info = Kit.Area(main, 0, 0).Hidden();
        var bubble = Kit.Card(info, 620, 260).At(0, -190);
        activity.UIPresenter.View = new()
        {
            MainView = main.Add<Group>(),
            ShowInfoGroup = info,
            UIItemInfoContainer = Kit.Row(bubble, 560, 200).Node,
            UICoinEffectContainer = Kit.Area(main, 0, 0).Fill(),
            AdsUnAvailablePos0 = Kit.Area(main, 0, 0).At(0, 0),
            AdsUnAvailablePos1 = Kit.Area(main, 0, 0).At(0, 200),
            AdsUnAvailable = Toast(main),
            WaitPurchasingGroup = Blocker(main, PleaseWait),
            LoadingDataGroup = Blocker(main, Loading),
        };
        return activity;
    }

    static Group Toast(Node main)
    {
        var toast = Kit.Card(main, 900, 170).Hidden();
        toast.BlocksPointer = false;
        Kit.Icon(toast, "ad", 100).Left(50);
        Kit.Text(toast, NoVideo).Size(660, 130).Right(50);
        return toast.Node.Add<Group>();
    }

    /// <summary>Nothing else can be pressed while it is there.</summary>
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
