/*
 * Starts a container's operation and passes its task to Forget, so the caller goes on without a
 * result and without seeing a failure. No request is queued or remembered here: whether it runs,
 * waits or is refused is up to the container that receives it. The receiver's type picks the
 * extension block.
 */
namespace Tavolix.UiFramework;

/// <summary>The containers' operations for callers that do not wait. A failure is logged, as for every forgotten task.</summary>
public static class UnawaitedOperations
{
    extension<TSelf, TWindow>(StackContainer<TSelf, TWindow> stack) where TSelf : StackContainer<TSelf, TWindow>, new() where TWindow : Window
    {
        // The null of a refused push is dropped too: of two pushes in a row, the second is lost if
        // the first is still in transition.
        public void Push(ViewOptions options, params Args args) => stack.PushAsync(options, args).Forget();
        // Takes whatever is topmost at the time of the call; an empty stack only logs an error.
        public void Pop(bool playAnimation = true, params Args args) => stack.PopAsync(playAnimation, args).Forget();
        // Nothing moves if no window has that path, or if it is on top already and ignoreFront is
        // true.
        public void BringToFront(ViewOptions options, bool ignoreFront, params Args args) =>
            stack.BringToFrontAsync(options, ignoreFront, args).Forget();
    }

    extension(ActivityContainer activities)
    {
        public void Show(ViewOptions options, params Args args) => activities.ShowAsync(options, args).Forget();
        public void Hide(string resourcePath, bool playAnimation = true, params Args args) =>
            activities.HideAsync(resourcePath, playAnimation, args).Forget();
        public void HideAll(bool playAnimation = true) => activities.HideAllAsync(playAnimation).Forget();
    }

    extension(SimpleControlContainer controls)
    {
        public void Show(ViewOptions options, params Args args) => controls.ShowAsync(options, args).Forget();
        public void Hide(int controlId, bool playAnimation = true, params Args args) => controls.HideAsync(controlId, playAnimation, args).Forget();
        public void HideAll(bool playAnimation = true, params Args args) => controls.HideAllAsync(playAnimation, args).Forget();
        public void Cleanup(params Args args) => controls.CleanupAsync(args).Forget();
    }

    extension(SheetContainer sheets)
    {
        public void Register(ViewOptions options, params Args args) => sheets.RegisterAsync(options, args).Forget();
        public void Show(int sheetId, bool playAnimation = true, params Args args) => sheets.ShowAsync(sheetId, playAnimation, args).Forget();
        public void Hide(bool playAnimation = true, params Args args) => sheets.HideAsync(playAnimation, args).Forget();
        public void Cleanup(params Args args) => sheets.CleanupAsync(args).Forget();
    }

    extension(ViewContainerBase views)
    {
        // Hangs on the common base class, so stacks have it as well.
        public void Preload(string resourcePath, bool loadAsync = true, int amount = 1) =>
            views.PreloadAsync(resourcePath, loadAsync, amount).Forget();
    }
}
