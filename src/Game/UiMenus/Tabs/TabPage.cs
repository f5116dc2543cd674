using SkiaSharp;

namespace Tavolix.UiMenus;

/// <summary>The frame that the pages beside Home share: each is another stall of the street, with an awning and a sign.</summary>
public static class TabPage
{
    /// <summary>The width of the room for a page's content.</summary>
    public const float Width = 1000;
    /// <summary>The room's upper edge, from the window's. Lists that fill it slide away under the awning and the bar.</summary>
    const float Top = 170;
    /// <summary>What stands still keeps this far from the room's upper and lower edge.</summary>
    public const float Inset = 70;

    static readonly SKColor wall = new(0xFF3F2559);

    /// <param name="awning">"red", "gold", "green" or "blue".</param>
    /// <param name="content">Between the awning and the tab bar. Its height follows the window's: at least 1574.</param>
    public static T Build<T>(int title, string awning, out Node content) where T : Window, new()
    {
        var window = Kit.Window<T>();
        AddWall(window);
        float side = (Camera.CanvasWidth - Width) / 2;
        content = Kit.Area(window, 0, 0).Fill(new Edges(side, Top, side, UIMainMenuTab.BarHeight));
        var picture = Kit.Picture($"home/awning-{awning}");
        Kit.Area(window, 0, picture.Size.Height).Top(0).AsWideAsWindow().Add(new Frieze { Picture = picture });
        var sign = Kit.Icon(window, "home/sign").NativeSize().Top(0);
        Kit.Text(sign, title, Look.Heading with { Size = 66 }).Size(370, 84).Top(42).OneLine();
        return window;
    }

    /// <summary>A list that fills a page's room and holds still during a swipe.</summary>
    public static ScrollView List(Place content, float spacing = 20)
    {
        var list = Kit.List(content, Width, 0, spacing).Fill();
        list.Content.Get<Column>()!.Padding = new(0, Inset + 30, 0, Inset);
        list.Add<UITabScrollRect>();
        return list;
    }

    /// <summary>The wall that a page's content hangs on, as wide as the window.</summary>
    public static Node AddWall(Place window)
    {
        // One unit more, so that no seam shows between two pages.
        var back = Kit.Area(window, 0, 0).Fill().AsWideAsWindow(1);
        back.Add<ColorRect>().Color = wall;
        back.Add<Clip>();
        // Lanterns light what a wide window shows beside the column.
        foreach (int place in (int[])[-3, -2, -1, 1, 2, 3])
        {
            float cord = place % 2 == 0 ? 560 : 300;
            var hook = Kit.Area(back, 0, 0).Top(0, 370 * (place + Math.Sign(place)) + 20 * Math.Sign(place));
            hook.Add(new Sway { Phase = place, Degrees = 1.5f });
            hook.Add(new WholeOrNot(hook.Add<Group>()));
            Kit.Area(hook, 6, cord + 20).Top(0).Add(new ColorRect { Color = Look.Outline, BlocksPointer = false });
            Kit.Icon(hook, "street/lamp-glow", 420).Top(cord - 120);
            Kit.Icon(hook, "street/lantern").NativeSize().Top(cord);
        }
        return back;
    }

    /// <summary>Hides a lantern that the window's edge would cut.</summary>
    sealed class WholeOrNot(Group lantern) : Component
    {
        const float HalfWidth = 80;

        protected override void OnEnabled() => OnFrame();
        protected override void OnFrame() => lantern.Alpha = Math.Abs(Node.Rect.Offset.X) + HalfWidth < WindowWide.Width / 2 ? 1 : 0;
    }

    /// <summary>One picture again and again from side to side, as many whole ones as fit best.</summary>
    sealed class Frieze : Graphic
    {
        public required Picture Picture { get; init; }

        public override void Draw(Painter painter)
        {
            var area = Node.Rect.Area;
            int count = Math.Max((int)MathF.Round(area.Width / Picture.Size.Width), 1);
            float width = area.Width / count;
            for (int i = 0; i < count; i++) painter.Draw(Picture, SKRect.Create(area.Left + i * width, area.Top, width + 1, area.Height), Color);
        }
    }
}
