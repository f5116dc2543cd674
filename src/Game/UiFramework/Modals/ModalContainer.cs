/*
 * Loads a backdrop for a modal that has none yet, sets it up from the options the modal is opened
 * with, and destroys it along with the modal.
 */
namespace Tavolix.UiFramework;

/// <summary>The layer of modals, each with its backdrop right beneath it.</summary>
public sealed class ModalContainer : StackContainer<ModalContainer, Modal>
{
    public IReadOnlyList<Modal> Modals => Windows;
    public IEnumerable<ModalBackdrop> Backdrops => Windows.Select(modal => modal.Backdrop).OfType<ModalBackdrop>();

    /// <summary>The path itself unless it is blank, else that of the settings.</summary>
    public string GetBackdropResourcePath(string? resourcePath) =>
        string.IsNullOrWhiteSpace(resourcePath) ? Settings.ModalBackdropResourcePath : resourcePath;

    private protected override async Task AccompanyAsync(Modal modal, ViewOptions options)
    {
        if (!Settings.DisableModalBackdrop)
        {
            // Plain ViewOptions leave own null, so the path comes from the settings and Setup gets
            // null for both values.
            var own = options as ModalOptions;
            string path = GetBackdropResourcePath(own?.ModalBackdropResourcePath);
            modal.Backdrop ??= await GetViewAsync<ModalBackdrop>(new ViewOptions(path, LoadAsync: options.LoadAsync));
            modal.Backdrop.Setup(own?.BackdropAlpha, own?.CloseWhenClickOnBackdrop);
            // The order of the two ToFront calls matters: the modal is moved last and so ends up
            // above its backdrop.
            modal.Backdrop.Node.ToFront();
        }
        modal.Node.ToFront();
    }

    protected override void DestroyAndForget(View view)
    {
        base.DestroyAndForget(view);
        // Any other view, or a modal without a backdrop, is done at this point.
        if (view is not Modal { Backdrop: { } backdrop } modal) return;
        modal.Backdrop = null;
        base.DestroyAndForget(backdrop);
    }
}
