/*
 * Keeps the first three parts of the assembly's version as text.
 */
namespace Tavolix.Foundation;

public static class GameVersion
{
    /// <summary>"1.0.0"</summary>
    public static string Text { get; } = typeof(GameVersion).Assembly.GetName().Version!.ToString(3);
}
