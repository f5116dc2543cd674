/*
 * Sets the message and shows the popup as an overlay, so those below stay; `Instance` builds it
 * from the template when none exists.
 */
namespace Tavolix.Shell;

/// <summary>Shows a message. The pattern of a popup at its smallest.</summary>
public sealed class ExamplePopup : SingletonPopup<ExamplePopup>
{
    public Label content { get; set; } = null!;

    public void Show(string content)
    {
        this.content.Text = content;
        Show(overlay: true);
    }

    /// <summary>
    /// `CreateUnder` finds templates by type name, so this name must equal the class name.
    /// </summary>
    [Template(nameof(ExamplePopup))]
    static ExamplePopup Build()
    {
        const int Info = 1025, ComingSoon = 1020;
        var popup = Kit.Popup<ExamplePopup>();
        var card = Kit.Card(popup, 820, 420, Info);
        popup.content = Kit.Text(card, Kit.Text(ComingSoon)).Fill(80);
        Kit.CloseButton(card).SetOnClickDestination(popup.Close);
        return popup;
    }
}
