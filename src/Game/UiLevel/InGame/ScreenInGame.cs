namespace Tavolix.UiLevel;

/// <summary>Stands over the board while a level is played. What it shows is still to come.</summary>
public sealed class ScreenInGame : Screen
{
    [Template("ScreenInGame")]
    static ScreenInGame Build() => new Node("ScreenInGame").Add<ScreenInGame>();
}
