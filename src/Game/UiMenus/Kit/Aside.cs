namespace Tavolix.UiMenus;

/// <summary>For windows that would stick out beneath the smaller ones that open above them.</summary>
public static class Aside
{
    static readonly FadeAnimation away = new(1, 0, 0.1f), back = new(0, 1, 0.1f);

    public static Task StepAside(this Window window) => away.PlayAsync(window.Node, null, static _ => { });
    public static Task StepBack(this Window window) => back.PlayAsync(window.Node, null, static _ => { });
}
