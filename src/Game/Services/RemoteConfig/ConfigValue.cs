using System.Globalization;

namespace Tavolix.Services;

/// <summary>A remote value, which its reader takes as text, number or flag. One that nobody set is empty, 0 and false.</summary>
public readonly record struct ConfigValue(string StringValue)
{
    public double DoubleValue => Number ?? 0;
    public bool BooleanValue => Flag ?? false;

    internal double? Number =>
        double.TryParse(StringValue, CultureInfo.InvariantCulture, out double number) && double.IsFinite(number) ? number : null;
    internal bool? Flag => bool.TryParse(StringValue, out bool flag) ? flag : null;
}
