namespace Tavolix.UiFramework;

/// <summary>
/// Marks a static method, beside a layout, that gives windows something to show in pictures and tests. It runs in a started game
/// and may return the <see cref="Args"/> to open the window with, prepare the game's state (also as a task), or open the window itself.
/// </summary>
/// <param name="templates">The names of the windows.</param>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SampleAttribute(params string[] templates) : Attribute
{
    public IReadOnlyList<string> Templates => templates;

    /// <summary>When to look, in seconds after the opening, at a window that soon goes by itself.</summary>
    public double Seconds { get; set; } = double.PositiveInfinity;

    /// <summary>The window has nothing to show.</summary>
    public bool IsBlank { get; set; }
    /// <summary>The window has content only in a game that was started for developers.</summary>
    public bool IsForDevelopers { get; set; }
}
