namespace Tavolix.Server;

/// <summary>A popup of the server features' layer: <c>PopupManager.Ins.CreateInstance&lt;T&gt;()</c> makes one.</summary>
public abstract class ServerPopup : Component
{
    public Utils.PopupController popupCtrl { get; set; } = null!;

    public virtual void Open() => popupCtrl.Open();
    public virtual void Close() => popupCtrl.Close();

    /// <summary>An empty popup, for its template to fill <c>popupCtrl.content</c>.</summary>
    protected static T Build<T>(bool isDimmed = true) where T : ServerPopup, new()
    {
        var controller = Utils.PopupController.Build(typeof(T).Name, isDimmed);
        return controller.Node.Add(new T { popupCtrl = controller });
    }

    /// <summary>A card with a picture, a message and a button that closes it.</summary>
    protected Label Notice(int title, string icon, int message)
    {
        var card = Kit.Card(popupCtrl.content!, 860, 800, title);
        Kit.Icon(card, icon, 230).Top(110);
        Kit.Button(card, Look.Go, Words.Ok).Bottom(56).OnEscape().Clicked += Close;
        return Kit.Text(card, message).Size(720, 200).Top(360);
    }
}

/// <summary>Keeps the player's hands off while a request runs.</summary>
public sealed class PopupLoadingCtrl : ServerPopup
{
    public override void Open() => popupCtrl.OpenImmediate();
    public override void Close() => popupCtrl.CloseImmediate();

    [Template(nameof(PopupLoadingCtrl))]
    static PopupLoadingCtrl Build()
    {
        // Not dimmed: the cover shows only when the wait lasts, and most replies come within a frame.
        var popup = Build<PopupLoadingCtrl>(isDimmed: false);
        Kit.Busy(popup.popupCtrl.content!, radius: 0).IsBusy = true;
        return popup;
    }
}

public sealed class PopupNetworkErrorCtrl : ServerPopup
{
    const int NoConnection = 4000, CheckAndRetry = 1032;

    [Template(nameof(PopupNetworkErrorCtrl))]
    static PopupNetworkErrorCtrl Build()
    {
        var popup = Build<PopupNetworkErrorCtrl>();
        popup.Notice(NoConnection, "no-connection", CheckAndRetry);
        return popup;
    }
}

public sealed class PopupServerErrorCtrl : ServerPopup
{
    const int Oops = 4001, WentWrong = 4002, LongestMessage = 200;

    public Label txtMsg { get; set; } = null!;

    /// <param name="message">One of the game's texts in English, which is then translated, or whatever a server sent.</param>
    public void Open(string message)
    {
        if (message != "") txtMsg.Text = ServerTexts.Translate(message.Length > LongestMessage ? $"{message[..LongestMessage]}…" : message);
        Open();
    }

    [Template(nameof(PopupServerErrorCtrl))]
    static PopupServerErrorCtrl Build()
    {
        var popup = Build<PopupServerErrorCtrl>();
        popup.txtMsg = popup.Notice(Oops, "sad", WentWrong).Literal();
        return popup;
    }
}

public sealed class PopupServerSuccessCtrl : ServerPopup
{
    const int Done = 4003, AllWentWell = 4004;

    [Template(nameof(PopupServerSuccessCtrl))]
    static PopupServerSuccessCtrl Build()
    {
        var popup = Build<PopupServerSuccessCtrl>();
        popup.Notice(Done, "star", AllWentWell);
        return popup;
    }
}
