/*
 * Builds the banner for hard levels as a hidden tree of nodes and returns the pieces that the
 * screen moves, fades and switches. The belt with its flames and the bar with the words are
 * separate children of the content, so one can pulse while the other slides. Both texts are built
 * here, and the alert picks the one to show.
 */
using SkiaSharp;

namespace Tavolix.UiLevel;

/// <summary>A burning belt across the window that announces a hard level.</summary>
sealed record LevelAlertBanner(Group Wrap, Group Background, Node Content, Node Hard, Node SuperHard, Node Bar, Node Root, Node Start, Node End)
{
    const int HardText = 1050, SuperHardText = 1051;
    /// <summary>Reaches past the edges of any window.</summary>
    const float Width = 4200;
    const float Height = 300, EdgeHeight = 10;

    static readonly SKColor belt = new(0xE8571B2E), edge = new(0xFFF59A23);

    public static LevelAlertBanner Build(Place screen)
    {
        var wrap = Kit.Area(screen, Width, Height).At(0, 120).Named("Alert").Hidden();
        var content = Kit.Area(wrap, Width, Height).Named("Content");
        var background = Kit.Area(content, Width, Height).Named("Belt");
        Rect(background, Height, belt);
        Rect(background, EdgeHeight, edge).Top(0);
        Rect(background, EdgeHeight, edge).Bottom(0);
        // Each row of flames is 128 high, so pushing it out by 64 centres it on the belt's edge.
        background.Add(new AlertBarAnimation
        {
            topAlertBorder = Flames(background).Top(-64), bottomAlertBorder = Flames(background).Bottom(-64),
        });

        var bar = Kit.Area(content, 1000, Height).Named("Bar");
        return new(wrap.Add<Group>(), background.Add<Group>(), content,
            Words(bar, HardText, new SKColor(0xFFFFD65A)), Words(bar, SuperHardText, new SKColor(0xFFFF8A6C)),
            bar, Place(0), Place(-Width / 2), Place(Width / 2));

        // An empty mark with the same parent as the bar. The bar rests at 0 and waits at -2100,
        // where its width of 1000 covers -2600 to -1600.
        Node Place(float x) => Kit.Area(content, 10, 10).At(x, 0);
    }

    static ColorRect Rect(Node parent, float height, SKColor color)
    {
        var rect = Kit.Area(parent, Width, height).Add<ColorRect>();
        rect.Color = color;
        rect.BlocksPointer = false;
        return rect;
    }

    static Node Flames(Node parent)
    {
        var row = Kit.Area(parent, Width, 128).Named("Flames");
        // Flames on each side of the middle one: 4200 / 121 / 2 is about 17.4, cut to 17, so 35
        // stand from -2057 to 2057.
        int half = (int)(Width / AlertBarAnimation.Period / 2);
        for (int i = -half; i <= half; i++) Kit.Icon(row, "flame", 112).At(i * AlertBarAnimation.Period, 0);
        return row;
    }

    static Node Words(Node bar, int textId, SKColor color)
    {
        var words = Kit.Area(bar, 1000, Height).Named($"Text {textId}");
        Kit.Text(words, textId, Look.Title with { Size = 118, Color = color }).Size(980, 170).At(0, 0);
        return words;
    }
}
