using R3;

namespace Tavolix.Shell;

/// <summary>Binds buttons to their handlers. Clicks go through the <see cref="ActionExecuteRunner"/>.</summary>
public static class ButtonExtensions
{
    const float GuardSeconds = 1.5f;

    static readonly PerWorld<bool> blocked = new(() => false);

    /// <summary>While set, <see cref="TryTakeAction"/> refuses everybody.</summary>
    public static ref bool ButtonBlockAction => ref blocked.Value;

    public static IDisposable SetOnClickDestination(this Button self, Action onClick) =>
        Listen(self, () => ActionExecuteRunner.AddExecuteAble(new PlayerAction(0, onClick)));

    public static IDisposable SetOnClickDestination(this Button self, Func<Task> onClick) =>
        Listen(self, () => ActionExecuteRunner.AddExecuteAble(new PlayerTask(0, onClick)));

    /// <summary>Does not go through the runner, for a window that comes up while the click that caused it may still be carried out.</summary>
    public static IDisposable SetOnClickAtOnce(this Button self, Func<Task> onClick) => Listen(self, () => onClick().Forget());

    public static void ClearOnClick(this Button self) => self.RemoveAllListeners();

    /// <summary>
    /// The guard of what must not happen twice in a row, such as buying or skipping. After a true it returns false for
    /// 1.5 seconds, to every window.
    /// </summary>
    public static bool TryTakeAction(this Component self)
    {
        if (ButtonBlockAction) return false;
        ButtonBlockAction = true;
        Tween.Run(0f, 1f, GuardSeconds, onDone: ReleaseAction).Forget();
        return true;
    }

    public static void ReleaseAction() => ButtonBlockAction = false;

    static IDisposable Listen(Button button, Action clicked)
    {
        button.Clicked += clicked;
        return Disposable.Create(() => button.Clicked -= clicked);
    }
}
