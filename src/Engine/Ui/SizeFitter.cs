namespace Tavolix.Engine;

/// <summary>Gives its node the size that the text on it needs.</summary>
public sealed class SizeFitter : Layout
{
    public bool Width { get; set; }
    public bool Height { get; set; } = true;
    /// <summary>The text goes on in a new line rather than beyond this.</summary>
    public float MaxWidth { get; set; } = float.PositiveInfinity;

    protected override void Arrange()
    {
        if (Node.Get<Label>() is not { } label) return;
        if (Width) Node.Rect.Width = Math.Min(MathF.Ceiling(label.PreferredWidth), MaxWidth);
        if (Height) Node.Rect.Height = MathF.Ceiling(label.PreferredHeight);
    }
}
