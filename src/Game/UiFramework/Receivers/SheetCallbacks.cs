/*
 * Lets code follow the showing and hiding of sheets, either by implementing the receiver interface
 * or by handing over delegates. The extension method wraps the delegates in the anonymous receiver
 * and registers that with the container. The receiver then passes each call on as an event, and
 * one without handlers does nothing.
 */
namespace Tavolix.UiFramework;

/// <summary>A receiver of every change of a sheet container. A show has no exiting sheet when none was active.</summary>
public interface ISheetContainerCallbackReceiver
{
    void BeforeShow(Sheet enterSheet, Sheet? exitSheet, Args args);
    void AfterShow(Sheet enterSheet, Sheet? exitSheet, Args args);
    void BeforeHide(Sheet exitSheet, Args args);
    void AfterHide(Sheet exitSheet, Args args);
}

public sealed class AnonymousSheetContainerCallbackReceiver(
    Action<Sheet, Sheet?, Args>? onBeforeShow = null, Action<Sheet, Sheet?, Args>? onAfterShow = null,
    Action<Sheet, Args>? onBeforeHide = null, Action<Sheet, Args>? onAfterHide = null) : ISheetContainerCallbackReceiver
{
    /// <summary>
    /// Each constructor delegate is the first handler of its event, and others may subscribe as
    /// long as the receiver is in use.
    /// </summary>
    public event Action<Sheet, Sheet?, Args>? OnBeforeShow = onBeforeShow, OnAfterShow = onAfterShow;
    public event Action<Sheet, Args>? OnBeforeHide = onBeforeHide, OnAfterHide = onAfterHide;

    public void BeforeShow(Sheet enterSheet, Sheet? exitSheet, Args args) => OnBeforeShow?.Invoke(enterSheet, exitSheet, args);
    public void AfterShow(Sheet enterSheet, Sheet? exitSheet, Args args) => OnAfterShow?.Invoke(enterSheet, exitSheet, args);
    public void BeforeHide(Sheet exitSheet, Args args) => OnBeforeHide?.Invoke(exitSheet, args);
    public void AfterHide(Sheet exitSheet, Args args) => OnAfterHide?.Invoke(exitSheet, args);
}

public static class SheetContainerExtensions
{
    /// <summary>
    /// The new receiver is not handed back, so a caller who needs to keep hold of it creates one
    /// and adds it directly.
    /// </summary>
    public static void AddCallbackReceiver(this SheetContainer self, Action<Sheet, Sheet?, Args>? onBeforeShow = null,
        Action<Sheet, Sheet?, Args>? onAfterShow = null, Action<Sheet, Args>? onBeforeHide = null, Action<Sheet, Args>? onAfterHide = null) =>
        self.AddCallbackReceiver(new AnonymousSheetContainerCallbackReceiver(onBeforeShow, onAfterShow, onBeforeHide, onAfterHide));
}
