namespace Tavolix.Services;

/// <summary>Stops the game's time while a social network's own dialogue hides the game. None is connected, so nobody creates it.</summary>
[ScriptOrder(-100)]
public sealed class FacebookManager : Component
{
    public static void OnHideGame(bool isGameShown) => Time.Scale = isGameShown ? 1 : 0;
}
