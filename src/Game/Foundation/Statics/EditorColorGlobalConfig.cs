using SkiaSharp;

namespace Tavolix.Foundation;

/// <summary>Named rows of colours with which tools tell entries apart.</summary>
public sealed class EditorColorGlobalConfig : ConfigAsset<EditorColorGlobalConfig>
{
    public ColorPalette[] ColorPalettes { get; set; } = [];

    /// <summary>White for a palette that does not exist.</summary>
    public SKColor GetColor(string colorPaletteName, int index) =>
        Array.Find(ColorPalettes, palette => palette.ColorPaletteName == colorPaletteName)?.GetColor(index) ?? SKColors.White;
}

/// <param name="Colors">As "#RRGGBB".</param>
public sealed record ColorPalette(string ColorPaletteName, string[] Colors)
{
    /// <summary>The row repeats in both directions.</summary>
    public SKColor GetColor(int index) =>
        Colors is [] ? SKColors.White : Helper.HexToColor(Colors[(index % Colors.Length + Colors.Length) % Colors.Length]);

    public SKColor CustomAddColor() => SKColors.White;
}
