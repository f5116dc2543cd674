namespace Tavolix.Board;

public sealed partial class GamePlayManager
{
    /// <summary>A window is refused while another one comes or goes: then the next frame tries again.</summary>
    async Task Push(string window, params object?[] args)
    {
        if (!ModalContainer.TryFind("Modals", out var modals)) return;
        while (await modals.PushAsync(window, [.. args]) is null) await Wait.Frame(Life);
    }

    async Task CloseAllModalsAsync()
    {
        if (!ModalContainer.TryFind("Modals", out var modals)) return;
        while (modals.Modals.Count > 0)
        {
            if (modals.IsInTransition) await Wait.Frame(Life);
            else await modals.PopAsync(true);
        }
    }
}
