namespace Tavolix.Shell;

/// <summary>Says something, and is the pattern for popups to come.</summary>
public sealed class ExamplePopup : SingletonPopup<ExamplePopup>
{
    public Label content { get; set; } = null!;

    public void Show(string content)
    {
        this.content.Text = content;
        Show(overlay: true);
    }

    [Template(nameof(ExamplePopup))]
    static ExamplePopup Build()
    {
        var popup = new Node(nameof(ExamplePopup)) { Rect = { Size = new(820, 420) } }.Add<ExamplePopup>();
        var card = Kit.Card(popup, 820, 420);
        popup.content = Kit.Text(card, "").Fill(60);
        popup.animator = PopupMotions.AddTo(popup.Add<Group>());
        (popup.showAnimationClip, popup.hideAnimationClip) = (PopupController.SHOW_POPUP, PopupController.HIDE_POPUP);
        Kit.CloseButton(card).SetOnClickDestination(popup.OnCloseClick);
        return popup;
    }
}
