namespace Tavolix.UiKit;

public static class Escape
{
    /// <summary>Escape presses this button while nothing covers it. <see cref="Kit.CloseButton"/> has it already.</summary>
    public static Button OnEscape(this Button button)
    {
        button.Node.Add<BackKeyTarget>();
        return button;
    }
}
