/*
 * Separates a tagged text into plain text and a list of spans, each holding the look from its
 * start up to the next one's. Parse goes through the tags from left to right: Apply changes the
 * current look, and Begin records it at the position the plain text has reached. Colours and sizes
 * nest by means of stacks, while bold and italic are only switched on and off.
 */
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>A stretch of text of one look, from <see cref="Start"/> to the next one's.</summary>
readonly record struct TextSpan(int Start, float Size, SKColor? Color = null, bool Bold = false, bool Italic = false, int Sprite = -1);

/// <summary>Parses the tags of a text. Unknown and malformed tags stay as they were written.</summary>
static partial class TextMarkup
{
    /// <summary>The character that stands for an inline picture.</summary>
    public const char Picture = '\uFFFC';

    /// <summary>
    /// Lets through more than is valid, such as a closing br or a size that is no number; Apply has
    /// the last word on those.
    /// </summary>
    [GeneratedRegex("""<(?<tag>/?(?:color|size|sprite|br?|i))(?:="?(?<value>[^">]+)"?)?>""", RegexOptions.IgnoreCase)]
    static partial Regex Tags { get; }

    public static string Parse(string source, float size, List<TextSpan> spans)
    {
        var look = new TextSpan(0, size);
        // Begin reads the last span, so one must be there before the first tag. The list is added
        // to, not cleared.
        spans.Add(look);
        if (!source.Contains('<')) return source;

        var plain = new StringBuilder(source.Length);
        var colors = new Stack<SKColor?>();
        var sizes = new Stack<float>();
        int copied = 0;
        for (var match = Tags.Match(source); match.Success; match = match.NextMatch())
        {
            plain.Append(source, copied, match.Index - copied);
            // Copying goes on from the tag itself, and only an accepted tag is skipped below. A
            // refused one is thus copied along with the text after it.
            copied = match.Index;
            if (!Apply(match.Groups["tag"].Value.ToLowerInvariant(), match.Groups["value"].Value)) continue;
            copied += match.Length;
            Begin(look);
        }
        return plain.Append(source, copied, source.Length - copied).ToString();

        void Begin(TextSpan span)
        {
            span = span with { Start = plain.Length };
            // Tags in a row would leave empty spans, so a later look replaces the one that starts
            // at the same character.
            if (spans[^1].Start == span.Start) spans[^1] = span;
            else spans.Add(span);
        }

        bool Apply(string tag, string value)
        {
            switch (tag)
            {
                case "color" when ParseColor(value) is { } color:
                    colors.Push(look.Color);
                    look = look with { Color = color };
                    return true;
                case "/color":
                    // A closing tag without an opening one falls back to no colour of its own.
                    look = look with { Color = colors.TryPop(out var outer) ? outer : null };
                    return true;
                case "size" when ParseSize(value, size) is { } points:
                    sizes.Push(look.Size);
                    look = look with { Size = points };
                    return true;
                case "/size":
                    look = look with { Size = sizes.TryPop(out float before) ? before : size };
                    return true;
                case "b" or "/b":
                    look = look with { Bold = tag == "b" };
                    return true;
                case "i" or "/i":
                    look = look with { Italic = tag == "i" };
                    return true;
                case "br":
                    plain.Append('\n');
                    return true;
                case "sprite" when int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out int sprite):
                    // The span must begin before its character is added. As look itself stays
                    // without the sprite, the Begin in Parse ends this span right after that one
                    // character.
                    Begin(look with { Sprite = sprite });
                    plain.Append(Picture);
                    return true;
                default:
                    return false;
            }
        }
    }

    // "#RRGGBB", "#RRGGBBAA" (the library reads the alpha first) or a colour's English name
    static SKColor? ParseColor(string value)
    {
        // Moves the last two digits to the front: "#11223380" becomes "#80112233".
        if (value is ['#', .. { Length: 8 } digits]) value = $"#{digits[6..]}{digits[..6]}";
        if (value.StartsWith('#')) return SKColor.TryParse(value, out var color) ? color : null;
        // FromName returns a colour for unknown names too, so IsKnownColor has to sort them out.
        return System.Drawing.Color.FromName(value) is { IsKnownColor: true } named ? (SKColor)(uint)named.ToArgb() : null;
    }

    static float? ParseSize(string value, float whole)
    {
        bool share = value.EndsWith('%');
        // Written as a negation so that NaN is refused along with zero and negative sizes.
        if (!float.TryParse(value.TrimEnd('%'), NumberStyles.Float, CultureInfo.InvariantCulture, out float number) || !(number > 0)) return null;
        // A share is of the whole text's size, not of the enclosing tag's: "50%" at size 40 is 20,
        // however deep it is nested.
        return share ? whole * number / 100 : number;
    }
}
