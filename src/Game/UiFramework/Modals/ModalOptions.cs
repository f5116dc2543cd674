namespace Tavolix.UiFramework;

/// <summary>What is left out stays as the backdrop's template has it.</summary>
public sealed record ModalOptions(string ResourcePath) : ViewOptions(ResourcePath)
{
    public float? BackdropAlpha { get; init; }
    public bool? CloseWhenClickOnBackdrop { get; init; }
    public string? ModalBackdropResourcePath { get; init; }
}
