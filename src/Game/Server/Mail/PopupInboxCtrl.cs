/*
 * Shows the two mail lists that the manager holds, one tray to a tab. Build creates the card and
 * both trays, Open fills them before the popup appears, and UpdateUIData fills them again after a
 * later fetch. Nothing is fetched here, so whoever opens or updates the mailbox must have the
 * lists loaded first.
 */
using Tavolix.Server.Common;

namespace Tavolix.Server;

/// <summary>The mailbox: what was sent to everybody on one tab, the player's own mail on the other.</summary>
public sealed class PopupInboxCtrl : ServerPopup
{
    const int Title = 4044, GlobalText = 4350, PersonText = 4351, NoMail = 4352;
    const float Width = 900;

    /// <summary>
    /// Assigned by Build and not by a constructor, so an instance made any other way has no trays.
    /// </summary>
    Tray global = null!, person = null!;

    /// <summary>The one that is open.</summary>
    public static PopupInboxCtrl? Instance => PopupManager.Ins.popupLocation.GetInChildren<PopupInboxCtrl>();

    public override void Open()
    {
        UpdateUIData();
        base.Open();
    }

    public void UpdateUIData()
    {
        global.Show(InboxManager.Ins.ListInboxGlobal);
        person.Show(InboxManager.Ins.ListInboxPerson);
    }

    [Sample(nameof(PopupInboxCtrl))]
    static void Sample()
    {
        var popup = PopupManager.Ins.CreateInstance<PopupInboxCtrl>()!;
        popup.Open();
        // SampleMail makes a new object at each reading, so the changes to the second mail leave
        // the first unread and with its gift.
        var (fresh, read) = (PopupInboxDetailCtrl.SampleMail, PopupInboxDetailCtrl.SampleMail);
        read.title = "Welcome!";
        read.itsT = [];
        read.read = true;
        popup.global.Show([fresh, read]);
    }

    [Template(nameof(PopupInboxCtrl))]
    static PopupInboxCtrl Build()
    {
        var popup = Build<PopupInboxCtrl>();
        var card = Kit.Card(popup.popupCtrl.content!, Width + 80, 1460, Title).At(0, -30);
        var pages = Kit.Pages(card, Width, 1310).Top(106);
        (popup.global, popup.person) = (AddTray(0, GlobalText), AddTray(1, PersonText));
        Kit.CloseButton(card).Clicked += popup.Close;
        return popup;

        // The index must match the order in which the pages are added, because the dot goes on the
        // tab found by that index.
        Tray AddTray(int index, int name)
        {
            var field = Kit.Field(pages.Add(name), Width, 0).Fill();
            var rows = Kit.Rows<OrvexInboxModel>(field, 0, 0, InboxItemUICtrl.Height, spacing: 16).Fill(new Edges(0, 4)).Of(InboxItemUICtrl.Build);
            var empty = Kit.Area(field, Width, 420);
            Kit.Icon(empty, "mail/empty-box").NativeSize().Top(-60);
            Kit.Text(empty, NoMail).Size(700, 120).Bottom(-20);
            return new(rows, empty, Kit.Badge(pages.TabAt(index)).Node);
        }
    }

    sealed record Tray(RowList<OrvexInboxModel> Rows, Node Empty, Node UnreadDot)
    {
        public void Show(List<OrvexInboxModel> mails)
        {
            Rows.Show(mails);
            Empty.IsActive = mails is [];
            // Sits on the tab, so unread mail shows there while the other page is open.
            UnreadDot.IsActive = mails.Exists(mail => !mail.read);
        }
    }
}
