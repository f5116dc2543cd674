namespace Tavolix.UiFramework;

/// <summary>The layer of modals, each with its backdrop right beneath it.</summary>
public sealed class ModalContainer : StackContainer<ModalContainer, Modal>
{
    public IReadOnlyList<Modal> Modals => Windows;

    private protected override async Task AccompanyAsync(Modal modal, ViewOptions options)
    {
        if (Settings.DisableModalBackdrop) return;
        var own = options as ModalOptions;
        string path = string.IsNullOrWhiteSpace(own?.ModalBackdropResourcePath) ? Settings.ModalBackdropResourcePath : own.ModalBackdropResourcePath;
        modal.Backdrop = await GetViewAsync<ModalBackdrop>(new ViewOptions(path, LoadAsync: options.LoadAsync));
        modal.Backdrop.Setup(own?.BackdropAlpha, own?.CloseWhenClickOnBackdrop);
        modal.Node.ToFront();
    }

    protected override void Release(View view)
    {
        base.Release(view);
        if (view is not Modal { Backdrop: { } backdrop } modal) return;
        modal.Backdrop = null;
        base.Release(backdrop);
    }
}
