/*
 * Fills and animates a card that asks about leaving, replaying or giving up, depending on the
 * context it is given. Setup writes the texts and reads the points at risk; Show and Hide then
 * switch the whole view and scale only the popup. The template at the end builds the node and
 * passes the card as that popup, so the surrounding node keeps its size during the animation.
 */
using System.Numerics;

namespace Tavolix.UiLevel;

/// <summary>The body of a give-up question, with the ladder points that would be lost. Its host binds the buttons.</summary>
public sealed class LeaveGameView : Component
{
    const int LoseLife = 46, LosePoints = 303, Leave = 47, PlayAgain = 304, GiveUp = 308;
    const float PopSeconds = 0.1f;

    public required Group MainView { get; init; }
    /// <summary>What pops in and out; the view's own node unless set.</summary>
    public Node Popup { get => field ?? Node; init; }
    public required Button LeaveGameBtn { get; init; }
    public required Button CloseBtn { get; init; }
    public required Label EventJetRidePointTxt { get; init; }
    public required Label DescriptionTxt { get; init; }
    public required Label ButtonTxt { get; init; }
    public required Node WinStreakObj { get; init; }
    public string LoseContext { get; private set; } = "";

    public void Setup(string loseContext)
    {
        // Without a manager nothing is at risk: the points tile is hidden and the text speaks of
        // the life. With 120 points the tile shows "-120" and the text speaks of points.
        int lost = DavovuzOradManager.Instance?.PointAtRisk ?? 0;
        LoseContext = loseContext;
        WinStreakObj.IsActive = lost > 0;
        EventJetRidePointTxt.Text = $"-{lost}";
        DescriptionTxt.SetLocalizeText(lost > 0 ? LosePoints : LoseLife);
        // Any context other than these two, such as a lost level's, gets the give-up text.
        ButtonTxt.SetLocalizeText(loseContext switch { "quit_game" => Leave, "replay" => PlayAgain, _ => GiveUp });
    }

    public void Show()
    {
        // The node is made active before the pop starts, while HideAsync switches it off only
        // after its pop has ended, so the animation is seen both ways.
        SetShown(true);
        Pop(0, 1, Ease.OutBack);
    }

    public void Hide() => HideAsync().Forget();

    public async Task HideAsync()
    {
        await Pop(1, 0, Ease.InBack);
        Deactivate();
    }

    public void Deactivate() => SetShown(false);

    void SetShown(bool isShown)
    {
        // The three flags change together, so that a hidden view neither shows nor takes the
        // pointer.
        MainView.Node.IsActive = MainView.IsInteractable = MainView.BlocksPointer = isShown;
        MainView.Alpha = isShown ? 1 : 0;
    }

    // Whole numbers: it is there in full size or not at all.
    TweenHandle Pop(int from, int to, Ease ease)
    {
        // Showing and hiding drive the same scale, so an earlier pop is cancelled before it can
        // write against the new one.
        Tween.CancelAll(this);
        // Set at once, so that the popup does not keep its old scale until the tween's first step.
        Popup.LocalScale = new Vector3(from);
        return Tween.Run(from, to, PopSeconds, scale => Popup.LocalScale = new Vector3(scale), ease, owner: this);
    }

    [Template(nameof(LeaveGameView))]
    static LeaveGameView Build()
    {
        var node = new Node(nameof(LeaveGameView)).FillParent();
        var card = Kit.Card(node, 860, 680, GiveUp);
        var body = Kit.Column(card, 740, 330).Top(110);
        var points = Kit.Tile(body, "event-capybara", "");
        var leave = Kit.Button(card, Look.Warning, "", width: 440).Bottom(60);
        return node.Add(new LeaveGameView
        {
            MainView = node.Add<Group>(),
            Popup = card.Node,
            LeaveGameBtn = leave,
            ButtonTxt = leave.Label(),
            CloseBtn = Kit.CloseButton(card),
            WinStreakObj = points.Node,
            EventJetRidePointTxt = points.Label(),
            DescriptionTxt = Kit.Text(body).Size(740, 120),
        });
    }
}
