using SkiaSharp;

namespace Tavolix.PlayerState;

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

/// <summary>The colour helper that needs the configuration, which the foundation does not know.</summary>
public static class EditorColorExtension
{
    extension(AColorExtension)
    {
        public static SKColor GetColorInGlobalConfig(string colorPaletteName, int index) =>
            EditorColorGlobalConfig.Instance.GetColor(colorPaletteName, index);
    }
}
