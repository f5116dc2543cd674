/*
 * Shows a single mail with buttons to claim, delete and leave. Open copies the mail into the
 * labels and decides which buttons apply; claiming and deleting go through the inbox manager. When
 * the server refuses either, the manager shows why and this popup stays open, whereas a failed
 * request closes it. Close, however it is reached, also has the lists fetched anew for the mailbox
 * beneath.
 */
using Tavolix.Server.Common;

namespace Tavolix.Server;

/// <summary>One mail, opened. A claim only tells the server: the game grants nothing for it.</summary>
public sealed class PopupInboxDetailCtrl : ServerPopup
{
    const int From = 4353, Delete = 4354;
    const float Width = 820;

    /// <summary>
    /// Set by Open, which must run before a button is used.
    /// </summary>
    OrvexInboxModel mail = null!;
    Label txtTitle = null!, txtTime = null!, txtName = null!, txtContent = null!, txtListItem = null!, txtLinkAttach = null!;
    Button btnClaimItem = null!, btnDelete = null!;

    /// <summary>The one that is open.</summary>
    public static PopupInboxDetailCtrl? Instance => PopupManager.Ins.popupLocation.GetInChildren<PopupInboxDetailCtrl>();

    static InboxManager Inbox => InboxManager.Ins;

    public void Open(OrvexInboxModel data)
    {
        mail = data;
        txtTitle.Text = MailText.Line(mail.title);
        txtTime.Text = MailText.Date(mail.time);
        txtName.Text = Kit.Text(From, MailText.Line(mail.name));
        // This label reads tags, so the text goes through Markup first; the title and the link go
        // to literal labels.
        txtContent.Text = MailText.Markup(mail.content);
        txtLinkAttach.Text = mail.lkA;
        // Shows the lengths of the two lists, not the amounts: one kind with an amount of 100
        // reads "1 - 1".
        txtListItem.Text = $"{mail.itsT.Count} - {mail.itsA.Count}";
        txtListItem.Node.Parent!.IsActive = mail.itsT.Count + mail.itsA.Count > 0;
        // Stricter than the line above: kinds without amounts show the chip but no claim button.
        btnClaimItem.Node.IsActive = mail is { itsT: not [], itsA: not [], clm: false };
        btnDelete.Node.IsActive = !mail.glb;
        Open();
    }

    public void ClaimItems()
    {
        if (!mail.clm) Inbox.ClaimInboxToServer(mail, OnClaimed, Close);

        void OnClaimed()
        {
            // Marks the object in hand, so a further call to ClaimItems sends nothing.
            mail.clm = true;
            btnClaimItem.Node.IsActive = false;
        }
    }

    /// <summary>
    /// Both outcomes close the popup, and through Close the mailbox gets a list without the deleted
    /// mail.
    /// </summary>
    public void DeleteInbox() => Inbox.DeleteInboxToServer(mail, Close, Close);

    /// <summary>The mailbox beneath is fetched anew, and closes too when that fails.</summary>
    public override void Close()
    {
        // The mailbox is looked up when the answer comes, not now, so nothing happens if it has
        // been closed meanwhile.
        Inbox.FetchInboxFromServer(() => PopupInboxCtrl.Instance?.UpdateUIData(), () => PopupInboxCtrl.Instance?.Close());
        base.Close();
    }

    internal static OrvexInboxModel SampleMail => new()
    {
        name = "The <b>Night Market</b> festival committee of Tavolix", title = "A little something from the night market",
        time = 1_790_000_000_000, itsT = [3], itsA = [100],
        content = "<size=44><color=#1B678A>Ada</color></size> has sent you a life. Good luck!",
    };

    [Sample(nameof(PopupInboxDetailCtrl))]
    static void Sample() => PopupManager.Ins.CreateInstance<PopupInboxDetailCtrl>()!.Open(SampleMail);

    [Template(nameof(PopupInboxDetailCtrl))]
    static PopupInboxDetailCtrl Build()
    {
        var popup = Build<PopupInboxDetailCtrl>();
        var card = Kit.Card(popup.popupCtrl.content!, Width + 100, 1160);
        Kit.Icon(card, "mail", 190).Top(-100).Turn(6);
        popup.txtTitle = Kit.Text(card, "", Look.Text with { Size = 56 }).Literal().Size(Width, 140).Top(84);
        popup.txtTitle.Block.MinSize = Look.SmallText.Size;
        popup.txtName = RowKit.PlayerLine(card, Look.SmallText, Width - 240).Size(Width - 240, 70).TopLeft(66, 229);
        popup.txtName.Block.Wrap = true;   // a long sender takes two smaller lines
        popup.txtTime = Kit.Text(card, "", Look.SmallText).Align(HorizontalAlign.Right).Size(200, 48).TopRight(66, 240);

        var paper = Kit.List(Kit.ListItem(card, Width, 630).Top(310), Width - 20, 620).Content;
        popup.txtContent = Paragraph(Look.Text);
        popup.txtLinkAttach = Paragraph(Look.SmallText with { Color = Look.Second.Bottom }).Literal();
        // Open hides this label's parent when nothing is attached, so the label must stay a child
        // of the chip.
        popup.txtListItem = Kit.Chip(paper, "gift", width: 240).Label();

        // Three buttons of 260 take 780 of the 820 units, which leaves 40 for the gaps.
        var buttons = Kit.Row(card, Width, 130).Bottom(50);
        popup.btnDelete = AddButton(Look.Warning, Delete, popup.DeleteInbox);
        popup.btnClaimItem = AddButton(Look.Reward, Words.Claim, popup.ClaimItems);
        AddButton(Look.Go, Words.Ok, popup.Close);
        Kit.CloseButton(card).Clicked += popup.Close;
        return popup;

        Label Paragraph(TextStyle style)
        {
            var label = Kit.Text(paper, "", style).Align(HorizontalAlign.Left, VerticalAlign.Top).Size(Width - 90, 0);
            // The label starts with no height and grows with its text. As it neither shrinks nor
            // ends in an ellipsis, a long mail makes the list's content longer instead of being
            // cut.
            label.Node.Add(new SizeFitter { Width = false, Height = true });
            label.Block.MinSize = style.Size;
            label.Block.Ellipsis = false;
            return label;
        }

        Button AddButton(ShapeStyle style, int text, Action action)
        {
            var button = Kit.Button(buttons, style, text, width: 260, height: 130);
            button.Clicked += action;
            return button;
        }
    }
}
