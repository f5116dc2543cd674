namespace Tavolix.UiKit;

public static partial class Kit
{
    // What "<sprite=n>" stands for. Resources find their number through Cache.GetIndexInSprite.
    static readonly string[] spriteNames =
    [
        "coin", "heart", "booster-pack", "booster-swap", "booster-freeze-clock", "booster-wand", "gem", "star", "key", "clock",
        "ad", "ticket", "trophy", "special-infinite-extra-reward", "special-infinite-extra-time", "special-infinite-extra-pack",
        "special-frame-profile", "special-avatar-profile", "special-ads-reward", "special-name-profile",
    ];
    static readonly PerWorld<Picture[]> sprites = new(() => [.. spriteNames.Select(Picture)]);

    /// <summary>A text by its number in the present language, with its places {0}, {1} filled.</summary>
    public static string Text(int textId, params object?[] values)
    {
        string text = LanguageGlobalConfig.Instance.GetCurrentTextData(textId).textValue;
        return values.Length == 0 ? text : string.Format(text, values);
    }

    /// <summary>"Level 12", in the present language.</summary>
    public static string LevelName(int level) => $"{Text(Words.Level)} {level}";

    /// <summary>A fixed text by its number, in the player's language. Brown, for cream panels, unless another style is given.</summary>
    /// <param name="values">Fill its places {0}, {1}.</param>
    public static Label Text(Place parent, int textId, TextStyle? style = null, params object[] values)
    {
        var label = Text(parent, "", style);
        label.Node.Add(new LocalizeTextFormat { textId = textId, txt = label, formatArgs = [.. values.Select(value => $"{value}")] });
        return label;
    }

    /// <summary>
    /// A text that the game sets. It has the width of its parent, less a margin, and one line's height: it shrinks when it
    /// needs more. Give it <see cref="Placement.Size"/> for more lines.
    /// </summary>
    public static Label Text(Place parent, string text = "", TextStyle? style = null)
    {
        style = (style ?? Look.Text) with { Sprites = sprites.Value };
        float width = parent.Node.HasRect ? parent.Node.Rect.Width : 0;
        return Put(parent, width > 160 ? width - 120 : 400, style.Size * 1.4f, NewLabel(text, style));
    }

    /// <summary>What a player wrote: drawn as it is, whatever tags it may hold.</summary>
    public static Label Literal(this Label label)
    {
        label.Block.Rich = false;
        return label;
    }

    public static Label Align(this Label label, HorizontalAlign horizontal, VerticalAlign vertical = VerticalAlign.Middle)
    {
        (label.Block.Horizontal, label.Block.Vertical) = (horizontal, vertical);
        return label;
    }

    public static Label Leftwards(this Label label) => label.Align(HorizontalAlign.Left);

    /// <summary>Never breaks its line: too long a text shrinks.</summary>
    public static Label OneLine(this Label label)
    {
        label.Block.Wrap = false;
        return label;
    }

    /// <summary>Is as wide as its text, up to a limit: for texts beside others in a row.</summary>
    public static Label FitWidth(this Label label, float max = float.PositiveInfinity)
    {
        label.Node.Add(new SizeFitter { Width = true, Height = false, MaxWidth = max });
        return label;
    }

    static Label NewLabel(string text, TextStyle style)
    {
        var label = new Label { Text = text, Style = style };
        label.Block.MinSize = style.Size * 0.3f;
        label.Block.Ellipsis = true;
        return label;
    }
}
