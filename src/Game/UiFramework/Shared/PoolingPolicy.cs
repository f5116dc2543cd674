namespace Tavolix.UiFramework;

/// <summary>Whether a window that leaves is kept for the next time or destroyed.</summary>
public enum PoolingPolicy : byte
{
    /// <summary>As <see cref="WindowNavigatorSettings.EnablePooling"/> says.</summary>
    UseSettings,
    EnablePooling,
    DisablePooling,
}
