using Tavolix.Server.Common;

namespace Tavolix.Server;

/// <summary>The mail button, with the number of unread mails.</summary>
public sealed class HomeUICtrl : Component
{
    const int Mail = 4044, NoConnection = 4000;

    int? listener;

    public required Button MailButton { get; init; }
    public required Node notifyInbox { get; init; }
    public required Label txtNotifyInbox { get; init; }

    static InboxManager Inbox => InboxManager.Ins;

    public static HomeUICtrl Build(Place parent)
    {
        var face = new HomeButton(parent, "mail", Look.Second);
        face.Caption(Mail);
        var badge = face.Badge();
        return face.Node.Add(new HomeUICtrl { MailButton = face.Button, notifyInbox = badge.Node, txtNotifyInbox = badge.Label() });
    }

    protected override void OnFirstRun()
    {
        MailButton.Clicked += OpenInbox;
        listener = Inbox.AddCallbackUpdateNumbNewInbox(UpdateNumbNewInbox);
    }

    protected override void OnDestroyed()
    {
        if (listener is { } handle) InboxManager.Instance?.RemoveCallbackUpdateNumbNewInbox(handle);
    }

    public void UpdateNumbNewInbox()
    {
        notifyInbox.IsActive = Inbox.NumbNewInbox > 0;
        txtNotifyInbox.Text = $"{Inbox.NumbNewInbox}";
    }

    /// <summary>The mailbox opens once the mail has come. When it does not, the manager says why.</summary>
    public void OpenInbox()
    {
        if (Inbox.Initialized) Inbox.FetchInboxFromServer(ShowMailbox, onError: null);
        else Toast.Show(NoConnection, "no-connection");
    }

    // The player may have tapped twice before the cover came, at the end of the frame. Then the mailbox is open already.
    void ShowMailbox()
    {
        if (PopupInboxCtrl.Instance is { } open) open.UpdateUIData();
        else if (IsRunning) PopupManager.Ins.CreateInstance<PopupInboxCtrl>()?.Open();
    }
}
