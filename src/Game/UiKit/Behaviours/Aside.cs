namespace Tavolix.UiKit;

/// <summary>Fades a window out while another one lies above it.</summary>
sealed class Aside(Window window) : IStackLifecycleEvent
{
    static readonly FadeAnimation away = new(1, 0, 0.1f), back = new(0, 1, 0.1f);

    public Task WillPushExit(Args args) => Play(away);
    public Task WillPopEnter(Args args) => window.IsUnseen ? Task.CompletedTask : Play(back);

    Task Play(FadeAnimation fade) => fade.PlayAsync(window.Node, null, static _ => { });
}

static class AsideExtension
{
    /// <summary>For windows that would stick out beneath the smaller ones that open above them.</summary>
    public static T SteppingAside<T>(this T window) where T : Modal
    {
        window.AddLifecycleEvent(new Aside(window));
        return window;
    }
}
