/*
 * Holds the choices that containers and views fall back on when they have none of their own:
 * animations, asset loader, pooling and backdrop. Values are set only during initialisation, so
 * one instance can be shared without changing under its users. The GetDefault methods map a
 * direction to one of the animation properties and pass on null when it is unset.
 */
namespace Tavolix.UiFramework;

/// <summary>Settings for all windows. A transition that is not set takes no time.</summary>
public sealed class WindowNavigatorSettings
{
    public const string DEFAULT_MODAL_BACKDROP_PREFAB_KEY = "DefaultModalBackdrop";

    /// <summary>
    /// The factory sets nothing, so these settings have no animations, pooling off and a
    /// ResourcesAssetLoader.
    /// </summary>
    static readonly PerWorld<WindowNavigatorSettings> shared = new(() => new());

    /// <summary>The settings of containers that were given none.</summary>
    public static WindowNavigatorSettings Default => shared.Value;

    public ITransitionAnimation? ScreenPushEnterAnimation { get; init; }
    public ITransitionAnimation? ScreenPushExitAnimation { get; init; }
    public ITransitionAnimation? ScreenPopEnterAnimation { get; init; }
    public ITransitionAnimation? ScreenPopExitAnimation { get; init; }
    public ITransitionAnimation? ModalEnterAnimation { get; init; }
    public ITransitionAnimation? ModalExitAnimation { get; init; }
    public ITransitionAnimation? ModalBackdropEnterAnimation { get; init; }
    public ITransitionAnimation? ModalBackdropExitAnimation { get; init; }
    public ITransitionAnimation? ActivityEnterAnimation { get; init; }
    public ITransitionAnimation? ActivityExitAnimation { get; init; }
    public ITransitionAnimation? SheetEnterAnimation { get; init; }
    public ITransitionAnimation? SheetExitAnimation { get; init; }

    /// <summary>
    /// The loader for each container whose own AssetLoader is unset. The initialiser runs per
    /// instance, so two settings objects do not share a loader by default.
    /// </summary>
    public IAssetLoader AssetLoader { get; init; } = new ResourcesAssetLoader();
    /// <summary>
    /// Decides only for views whose policy is UseSettings; the other two policies override it in
    /// ViewContainerBase.CanPool.
    /// </summary>
    public bool EnablePooling { get; init; }
    /// <summary>Whether a layer takes input while one of its windows enters or exits.</summary>
    public bool EnableInteractionInTransition { get; init; }
    public bool DisableModalBackdrop { get; init; }
    /// <summary>The template of backdrops; the framework's own when it is left blank.</summary>
    public string ModalBackdropResourcePath { get => string.IsNullOrWhiteSpace(field) ? DEFAULT_MODAL_BACKDROP_PREFAB_KEY : field; init; } = "";

    /// <summary>
    /// Push and enter are independent: when a screen is pushed, the new one asks with (true, true)
    /// and the covered one with (true, false), which gives ScreenPushExitAnimation.
    /// </summary>
    public ITransitionAnimation? GetDefaultScreenTransitionAnimation(bool push, bool enter) => push
        ? enter ? ScreenPushEnterAnimation : ScreenPushExitAnimation
        : enter ? ScreenPopEnterAnimation : ScreenPopExitAnimation;
    public ITransitionAnimation? GetDefaultModalTransitionAnimation(bool enter) => enter ? ModalEnterAnimation : ModalExitAnimation;
    public ITransitionAnimation? GetDefaultModalBackdropTransitionAnimation(bool enter) =>
        enter ? ModalBackdropEnterAnimation : ModalBackdropExitAnimation;
    public ITransitionAnimation? GetDefaultActivityTransitionAnimation(bool enter) => enter ? ActivityEnterAnimation : ActivityExitAnimation;
    /// <summary>
    /// Sheets have no push or pop pair, so Sheet reduces its transition to entering or leaving
    /// before it asks.
    /// </summary>
    public ITransitionAnimation? GetDefaultSheetTransitionAnimation(bool enter) => enter ? SheetEnterAnimation : SheetExitAnimation;
}
