namespace Tavolix.UiMenus;

/// <summary>Hides its object from all but developers.</summary>
public sealed class CheatObject : Component
{
    public static bool IsAllowed => GameManager.BuildType == BuildType.Cheat;

    protected override void OnEnabled() => Node.IsActive = IsAllowed;
}
