using SkiaSharp;

namespace Tavolix.Foundation;

public static class AFloatExtension
{
    /// <summary>Halves go to the even neighbour.</summary>
    public static float RoundFloat(this float value, int decimalPlaces)
    {
        float scale = MathF.Pow(10, decimalPlaces);
        return MathF.Round(value * scale) / scale;
    }

    public static float Remap(this float value, float fromMin, float fromMax, float toMin, float toMax) =>
        toMin + (toMax - toMin) * (fromMin == fromMax ? 0 : Math.Clamp((value - fromMin) / (fromMax - fromMin), 0, 1));
}

public static class AIntExtension
{
    /// <summary>Below 0 a value comes back as it is.</summary>
    public static int Repeat(this int value, int length) => value < length ? value : value % length;
}

public static class AColorExtension
{
    /// <summary>Colours that are easy to tell apart.</summary>
    public static SKColor GetColorById(int id, int range)
    {
        float hue = id * 360f / range;
        hue -= MathF.Floor(hue / 360) * 360;
        hue += id / 10 % 2 == 0 ? 1 : -1;
        return SKColor.FromHsv((hue + 360) % 360, 70, 90);
    }

    /// <summary>Always white: only an editor has these palettes.</summary>
    public static SKColor GetColorInPalette(string colorPaletteName, int index) => SKColors.White;

    public static string ToHex(this SKColor color) => "#" + Helper.ColorToHex(color);
}
