/*
 * Draws a team mate's request with its progress and lets the player answer it. A click marks the
 * shared HelpMessage as being answered and sends the help; on success Thank updates the message,
 * pays the coins and writes to the asker's inbox. The state lives in the message, not in the row,
 * because rows can be given other entries while a reply is pending. The list is therefore reloaded
 * at the end instead of this one row.
 */
namespace Tavolix.Teams;

/// <summary>A request for lives in the chat. Giving one costs the giver nothing, and earns them a few coins.</summary>
public sealed class RequestHelpCellUI : ChatRow
{
    public const int Coins = 5;
    const int SendFailed = 245, Asks = 4450, Give = 4451;
    const float Width = 800, Height = 210;

    public required PlayerView Who { get; init; }
    public required Label txtHelpCount { get; init; }
    public required Slider imgProgress { get; init; }
    public required Button btnHelp { get; init; }

    /// <summary>
    /// The row must be given HelpMessage entries only; another ChatEntry makes this cast throw.
    /// </summary>
    HelpMessage Request => (HelpMessage)slotData;

    public static RequestHelpCellUI Build(Node parent, bool isOwn)
    {
        var row = Kit.Area(parent, RowKit.RowWidth, Height);
        var (bubble, who, time) = TeamChatCellUI.Speaker(row, isOwn, isOwn ? 600 : Width, Height);
        Kit.Icon(bubble, "heart", 110).BottomLeft(26, 22);
        Kit.Text(bubble, Asks, Look.Text with { Size = 36 }).Leftwards().Size(370, 54).BottomLeft(152, 82).OneLine();
        var bar = Kit.Bar(bubble, 370, 50, Look.Warning).BottomLeft(150, 26);
        var give = Kit.Button(bubble, Look.Go, Give, width: 230, height: 104).BottomRight(24, 28);
        // Players cannot answer their own request.
        give.Node.IsActive = !isOwn;
        return row.Add(new RequestHelpCellUI
        {
            Who = who, txtTimestamp = time, imgProgress = bar, btnHelp = give, txtHelpCount = Kit.Text(bar, "", Look.Small with { Size = 30 }).Fill(),
        });
    }

    protected override void OnCreated() => btnHelp.Clicked += HelpAction;

    public override void InitData(ChatEntry data)
    {
        base.InitData(data);
        Who.Show(data.id, data.n, data.i);
        ShowProgress();
    }

    void ShowProgress()
    {
        txtHelpCount.Text = $"{Request.c}/{Request.s}";
        // The cast avoids whole-number division, so 2 of 5 gives 0.4. Max keeps a request for 0
        // lives from dividing by zero.
        imgProgress.Value = (float)Request.c / Math.Max(Request.s, 1);
        btnHelp.IsInteractable = Request is { avl: true, IsBeingAnswered: false } && Request.c < Request.s;
    }

    void HelpAction()
    {
        // Message and position are taken now, since by the time of the reply this row may show
        // another entry or be gone.
        var request = Request;
        var place = btnHelp.Node.Position;
        var rows = Node.GetInParents<RowList<ChatEntry>>()!;
        // Blocks a second click until the reply, in whichever row the message is drawn.
        request.IsBeingAnswered = true;
        ShowProgress();
        TeamManager.Ins.SendHelp(request.rId, isGiven =>
        {
            request.IsBeingAnswered = false;
            if (isGiven) Thank(request, place);
            else TeamAlert.Show(SendFailed);
            // The request may stand in another row by now.
            if (!rows.IsDestroyed) rows.ReloadData();
        });
    }

    static void Thank(HelpMessage request, System.Numerics.Vector3 place)
    {
        // Changes the local message at once, so the reload shows the new count and a disabled
        // button without waiting for the chat to be fetched.
        request.avl = false;
        request.c++;
        GameGlobalEvent.OnSendTeamHelp?.Invoke();
        ActivityBlockContext.Events.PlayUICoinEffect?.Invoke(Coins, place);
        PlayerResourceManager.Instance.AddResourceValue(new GameResource(CurrencyType.Money, Coins), "team_help", "team_help");
        // The letter is markup, so the name must not open a tag of its own.
        string name = UserProfileDataSave.Instance.GetUserName().Replace('<', '‹');
        InboxManager.Ins.SendInboxMessage(request.id, "Team Help", $"<size=44><color=#1B678A>{name}</color></size> has sent you a life");
    }
}
