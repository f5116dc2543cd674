using Tavolix.Server.Common;

namespace Tavolix.Server;

/// <summary>Shows the team features' messages, literally: in a panel that the player closes, or as a toast. In a level all are toasts.</summary>
public sealed class TextAlert : Utils.Singleton<TextAlert>
{
    const float FloatSeconds = 1.5f;

    /// <summary>The panel while it is shown. There is one: a newer message replaces the older.</summary>
    public PopupAlert? popupAlert { get => field.IsMissing() || field.IsClosing ? null : field; private set; }

    /// <summary>May be called from any thread; the message comes with the next frame.</summary>
    public void PushAlert(string messAlertText, bool showPopup) => Node.World.Thread.Post(() =>
    {
        if (IsDestroyed) return;
        if (!showPopup) Toast.Show(messAlertText, seconds: FloatSeconds);
        // A slow server's answer must not cover a level whose clock runs.
        else if (Shell.GameManager.Instance.InGame) Toast.Show(messAlertText);
        else
        {
            if (popupAlert is null)
            {
                popupAlert = PopupManager.Ins.CreateInstance<PopupAlert>();
                popupAlert!.Open();
            }
            popupAlert!.lblAlert.Text = messAlertText;
        }
    });
}

public sealed class PopupAlert : ServerPopup
{
    const int Info = 1025, WentWrong = 4002;

    public Label lblAlert { get; set; } = null!;
    public bool IsClosing { get; private set; }

    public override void Close()
    {
        IsClosing |= !popupCtrl.OnAction;
        base.Close();
    }

    [Template(nameof(PopupAlert))]
    static PopupAlert Build()
    {
        var popup = Build<PopupAlert>();
        popup.lblAlert = popup.Notice(Info, "chat", WentWrong).Literal();
        return popup;
    }
}
