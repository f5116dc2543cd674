namespace Tavolix.UiFramework;

/// <summary>Options for opening a modal. Those left out keep the values of the backdrop's template.</summary>
public sealed record ModalOptions(string ResourcePath) : ViewOptions(ResourcePath)
{
    public float? BackdropAlpha { get; init; }
    public bool? CloseWhenClickOnBackdrop { get; init; }
    public string? ModalBackdropResourcePath { get; init; }
}
