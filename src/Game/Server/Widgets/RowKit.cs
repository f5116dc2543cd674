using SkiaSharp;

namespace Tavolix.Server;

/// <summary>Pieces that the lists of players, teams and mail share.</summary>
static class RowKit
{
    public const float RowWidth = TabPage.Width - 40;

    static readonly ShapeStyle well = new()
    {
        Form = new RoundForm(50), Top = new(0xFF28153C), Bottom = new(0xFF321C49), Outline = new(0xFF5B3A7C), OutlineWidth = 5,
    };

    /// <summary>Plain letters for the dark wall.</summary>
    public static readonly TextStyle OnWall = Look.Text with { Color = new SKColor(0xFFE9D8F5) };

    /// <summary>The dark hollow that a list lies in.</summary>
    public static Shape Well(Place parent) => Kit.Body(parent, TabPage.Width, 0, well);

    /// <summary>A list that fills its parent and holds still while the home pages are swiped.</summary>
    public static RowList<T> Rows<T>(Place parent, float rowHeight, float spacing = 14)
    {
        var rows = Kit.Rows<T>(parent, 0, 0, rowHeight, spacing).Fill(new Edges(0, 4));
        rows.Add<UITabScrollRect>();
        return rows;
    }

    /// <summary>A character who says why nothing else is shown here. Hidden at first; the words are its <c>Label()</c>.</summary>
    public static Group Notice(Place parent, string figure, string mood, int textId, params object[] values)
    {
        var notice = Kit.Area(parent, 0, 0).Named("Notice").Hidden();
        Kit.Host(notice, figure, mood, 1.2f).At(0, -10);
        Kit.Text(Kit.Card(notice, 800, 220).At(0, -100), textId, Look.Text with { Size = 46 }, values).Fill(new Edges(50, 24));
        return notice.Add<Group>();
    }

    /// <summary>One line of what a player wrote. Too long a line shrinks a little and is then cut.</summary>
    public static Label PlayerLine(Place parent, TextStyle style, float width)
    {
        var label = Kit.Text(parent, "", style).Literal().Leftwards().Size(width, style.Size * 1.4f);
        label.Block.Wrap = false;
        label.Block.MinSize = style.Size * 0.6f;
        return label;
    }

    /// <summary>A number behind a small picture.</summary>
    public static Label Figure(Place parent, string icon, float width, out Node piece)
    {
        piece = Kit.Area(parent, width, 56);
        Kit.Icon(piece, icon, 54).Left(0);
        var label = Kit.Text(piece, "", Look.Text with { Size = 36 }).Leftwards().Fill(new Edges(62, 0, 0, 0)).OneLine();
        return label;
    }
}
