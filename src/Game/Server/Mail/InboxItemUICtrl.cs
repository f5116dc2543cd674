/*
 * Shows one mail as a row and opens it on a tap. Build makes the controls once, and InitData fills
 * them for the mail that the row is given. A tap first reports the mail as read to the server, and
 * the detail popup opens on success. The row does not change its own look then; it turns pale when
 * InitData next receives the mail marked as read.
 */
using Tavolix.Server.Common;

namespace Tavolix.Server;

/// <summary>One mail in the mailbox. It opens only while it is unread, and is pale afterwards.</summary>
public sealed class InboxItemUICtrl : SlotBase<OrvexInboxModel>
{
    public const float Height = 160;
    /// <summary>
    /// Indent is the picture's left margin of 26, its width of 112 and a gap of 26: 164.
    /// </summary>
    const float Width = 860, Indent = 164, ReadAlpha = 0.6f;

    public required Node iconGift { get; init; }
    public required Node iconMail { get; init; }
    public required Node notifyNewInbox { get; init; }
    public required Label txtTitle { get; init; }
    public required Label txtTime { get; init; }
    public required Label txtContent { get; init; }

    public static InboxItemUICtrl Build(Node list)
    {
        var row = Kit.ListItem(list, Width, Height);
        row.BlocksPointer = true;
        row.Add<Group>();
        var picture = Kit.Area(row, 112, 112).Left(26);
        var content = RowKit.PlayerLine(row, Look.SmallText, Width - Indent - 30).BottomLeft(Indent, 26);
        // With the minimum at the normal size the preview does not shrink, while the title below
        // may go down to that same size.
        content.Block.MinSize = content.Style.Size;
        // The title is 860 - 164 - 200 = 496 wide and ends at 660, just short of the date, which
        // starts at 860 - 26 - 170 = 664.
        var title = RowKit.PlayerLine(row, Look.Text, Width - Indent - 200).TopLeft(Indent, 22);
        title.Block.MinSize = content.Style.Size;
        return row.Node.Add(new InboxItemUICtrl
        {
            iconGift = Kit.Icon(picture, "gift", 112).Node,
            iconMail = Kit.Icon(picture, "mail", 112).Node,
            notifyNewInbox = Kit.Badge(picture).Node,
            txtTitle = title,
            txtTime = Kit.Text(row, "", Look.SmallText with { Size = 28 }).Align(HorizontalAlign.Right).Size(170, 40).TopRight(26, 32),
            txtContent = content,
            btnChoose = row.Add<Button>(),
        });
    }

    public override void InitData(OrvexInboxModel data)
    {
        base.InitData(data);
        iconGift.IsActive = data.itsT is not [];
        iconMail.IsActive = data.itsT is [];
        notifyNewInbox.IsActive = !data.read;
        txtTitle.Text = MailText.Line(data.title);
        txtTime.Text = MailText.Date(data.time);
        txtContent.Text = MailText.Preview(data.content);
        btnChoose!.IsInteractable = !data.read;
        Get<Group>()!.Alpha = data.read ? ReadAlpha : 1;
    }

    public override void OnChoose() => ShowDetail();

    public void ShowDetail()
    {
        if (slotData is not { read: false } mail) return;
        // The callback keeps this mail, so the right one opens even if the row has been given
        // another by the time the answer comes.
        InboxManager.Ins.ReadInboxToServer(mail, () =>
        {
            // The player may have tapped twice before the cover came. Then the mail is open already.
            if (PopupInboxCtrl.Instance is not null && PopupInboxDetailCtrl.Instance is null)
                PopupManager.Ins.CreateInstance<PopupInboxDetailCtrl>()?.Open(mail);
        }, onError: null);
    }
}
