/*
 * Builds the profile window with two panels on one card: the player's own view, and the editor,
 * which starts hidden. The presenter receives both in the UIView and later swaps them.
 */
namespace Tavolix.UiMenus;

public static partial class ModalProfileContext
{
    const int Title = 1150, Back = 1007, Edit = 1015;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        /// <summary>Leaves the editor.</summary>
        public required Button CloseBtn { get; init; }
        /// <summary>Closes the window.</summary>
        public required Button ExitBtn { get; init; }
        public required Button OpenEditProfileBtn { get; init; }
        public required PopupEditProfile PopupProfileEdit { get; init; }
        public required PopupProfileView PopupProfileView { get; init; }
    }

    [Template(nameof(ModalProfile))]
    static ModalProfile Build()
    {
        var window = Kit.Modal<ModalProfile>(ProfileCard.Width + 80, 1490, Title, out var card);
        // Before the editor, so that Escape finds the editor's way back first.
        var exit = Kit.CloseButton(card);
        var own = PopupProfileView.Build(card);
        var editor = PopupEditProfile.Build(card).Hidden();
        // The Edit button is a child of the own view and Back a child of the editor, so each
        // appears and disappears with its panel. The presenter switches only the panels and need
        // not touch these buttons.
        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            PopupProfileView = own,
            PopupProfileEdit = editor,
            OpenEditProfileBtn = Kit.Button(own, Look.Go, Edit, "edit", width: 520, height: 170).Bottom(96).Named("Edit"),
            CloseBtn = Kit.Button(editor, Look.Second, Back, width: 400).BottomLeft(50, 56).Named("Back").OnEscape(),
            ExitBtn = exit,
        };
        return window;
    }
}
