namespace Tavolix.UiMenus;

/// <summary>Marks a coin that is only for show.</summary>
public class FakeCoin : Component;

/// <summary>A coin for show that was won in a level.</summary>
public sealed class FakeCoinFromGamePlay : FakeCoin;
