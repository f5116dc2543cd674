using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Tavolix.Foundation;

public static partial class Helper
{
    static readonly NumberFormatInfo currency = new() { NumberGroupSeparator = ".", NumberDecimalSeparator = "," };

    public static string ColorToHex(SKColor color) => $"{color.Red:X2}{color.Green:X2}{color.Blue:X2}";

    /// <summary>Reads "#RRGGBB", "0xRRGGBB" or either with two digits more for alpha.</summary>
    public static SKColor HexToColor(string hex) => HexToColorWithAlpha(hex, 255);

    public static SKColor HexToColorWithAlpha(string hex, byte alpha)
    {
        string digits = hex.Replace("0x", "").Replace("#", "");
        byte Channel(int at) => byte.Parse(digits.AsSpan(at, 2), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        return new(Channel(0), Channel(2), Channel(4), digits.Length == 8 ? Channel(6) : alpha);
    }

    /// <summary>The vector holds red, blue and green, in this order, from 0 to 255 each.</summary>
    public static SKColor RGBToFloat(Vector3 rgb) => new((byte)rgb.X, (byte)rgb.Z, (byte)rgb.Y);

    /// <summary>Does nothing.</summary>
    public static void ChangeColorAlpha(SKColor color1, SKColor color2, float alpha) { }

    /// <summary>Always zero; the text is not read.</summary>
    public static Vector3 StringToVector3(string str) => Vector3.Zero;

    /// <summary>Sets a value above the maximum to the minimum. A value below the minimum stays as it is.</summary>
    public static void ClampValue(ref int value, int min, int max)
    {
        if (value > max) value = min;
    }

    /// <summary>Seconds from now to the midnight so many days ahead.</summary>
    public static double GetTimeBetweenDays(int days) => (Time.DeviceNow.Date.AddDays(days) - Time.DeviceNow).TotalSeconds;
    public static bool IsDaysBetweenDate(DateTime date01, DateTime date02, int days) => date02 - date01 > TimeSpan.FromDays(days);
    public static string GetMinutesAndSecondTimeFormat(TimeSpan timeSpan) => $"{timeSpan.Minutes}:{timeSpan.Seconds:00}";
    public static string ConvertTime(float time) => TimeSpan.FromSeconds(time).ToString(@"hh\h\:mm\m\:ss\s");
    /// <summary>Formats the seconds; the span is not read.</summary>
    public static string ConvertTime(TimeSpan timeSpan, float time) => ConvertTime(time);

    public static string[] SplitString(string input, string splitter) => input.Split(splitter);
    public static string CapitalizeFirstCharacter(string input) => char.ToUpper(input[0]) + input[1..].ToLower();
    public static string ProperNameStandardization(string name) => CultureInfo.CurrentCulture.TextInfo.ToTitleCase(name.ToLower());

    public static string RemoveString(string? origin, string? removedString) =>
        string.IsNullOrEmpty(origin) ? "" : string.IsNullOrEmpty(removedString) ? origin : origin.Replace(removedString, "");

    /// <summary>"Infinite Life" for <c>InfiniteLife</c>.</summary>
    public static string ConvertPascalCaseEnumToString<T>(T enumValue) where T : struct, Enum => WordBreak.Replace(enumValue.ToString(), "$1 $2");

    /// <summary>"1.234.567"; an empty text for zero.</summary>
    public static string GetCurrencyFormat<T>(T value) where T : struct, IConvertible =>
        value.ToDouble(CultureInfo.InvariantCulture).ToString("#,###", currency);

    [GeneratedRegex("([a-z])([A-Z])")]
    static partial Regex WordBreak { get; }
}
