using System.Numerics;

namespace Tavolix.UiMenus;

/// <summary>
/// The player's stall in the evening street, behind the home screen and the loading bar. What runs along the street is as
/// wide as the window, whatever its shape; the stall stands in the canvas's column.
/// </summary>
static class StallScene
{
    const float Column = 1080, StallFoot = 1270, BoothTop = 440;

    /// <summary>At this size the stall fits between the home page's two columns of buttons.</summary>
    const float HomeScale = 0.82f;

    /// <param name="isCloseUp">For a scene that will be enlarged: the stall has its full size and is apart from the street, which stays.</param>
    public static Node Build(Place parent, bool isCloseUp = false)
    {
        var scene = Kit.Area(parent, 0, 0).Fill().Named(nameof(StallScene));
        var street = new Node("Street", scene).Add<Scenery>();
        street.Strips = [Strip("sky", null, 1250), Strip("skyline", 560, 1020), Strip("stalls", 740, 1100), Strip("street-ground", 1080, null)];
        street.IsOpaque = true;
        // What never moves is painted into the street once.
        street.Props =
        [
            Prop("moon", 790, 190), Prop("light-pool", 40, 1090, width: 1000),
            Prop("lamp-post", -10, 700), Prop("lamp-post", 940, 700), Prop("bush", -70, 1040), Prop("bush", 900, 1040),
        ];
        if (!isCloseUp) street.Props = [.. street.Props, Booth()];
        AddCloud(scene, "cloud-1", 210, headStart: 0.32f);
        AddCloud(scene, "cloud-2", 380, headStart: 0.7f);
        AddCloud(scene, "cloud-3", 300, headStart: 0);
        AddLamps(scene);
        AddStall(scene, isCloseUp);
        return scene;
    }

    static void AddStall(Node scene, bool isCloseUp)
    {
        // Scaled about its foot, so that it stays on the ground.
        var stall = Kit.Area(scene, Column, StallFoot).Named("Stall");
        stall.Rect.Pivot = new Vector2(0.5f, 0);
        stall.Top(0).LocalScale = new Vector3(isCloseUp ? 1 : HomeScale);
        if (isCloseUp) Put(stall, "stall", 90, BoothTop);
        Kit.Text(stall, "TAVOLIX", Look.Heading with { Size = 64 }).Size(500, 70).Top(BoothTop + 34);
        Kit.Host(stall, "chef", "idle").Top(1080);
        Put(stall, "stall-counter", 90, 1040);
        AddLantern(stall, 150);
        AddLantern(stall, 826);
        Put(stall, "crate", 30, 1130);
        Put(stall, "stool", 850, 1160);
    }

    /// <summary>The stall's roof and back wall. Clouds and lamps stay above it, so it can be part of the street.</summary>
    static Prop Booth()
    {
        var picture = Picture("stall");
        float middle = BoothTop + picture.Size.Height / 2;
        return new(picture, 0, StallFoot + (middle - StallFoot) * HomeScale - StreetFrame.CounterTop, HomeScale);
    }

    // Heights here count from the window's top; the scenery counts them from the counter's edge of a level.
    static Strip Strip(string name, float? top, float? bottom) => new(Picture(name), top - StreetFrame.CounterTop, bottom - StreetFrame.CounterTop);

    static Prop Prop(string name, float x, float y, float? width = null)
    {
        var picture = Picture(name);
        float scale = width / picture.Size.Width ?? 1;
        return new(picture, x + (picture.Size.Width * scale - Column) / 2, y + picture.Size.Height * scale / 2 - StreetFrame.CounterTop, scale);
    }

    static Picture Picture(string name) => Kit.Picture($"street/{name}");

    /// <param name="x">Of the left edge, from the column's.</param>
    /// <param name="y">Of the upper edge, down from the window's.</param>
    static Image Put(Node scene, string name, float x, float y)
    {
        var image = Kit.Icon(scene, $"street/{name}").NativeSize();
        return image.Top(y, x + (image.Node.Rect.Width - Column) / 2);
    }

    static void AddCloud(Node scene, string name, float y, float headStart)
    {
        const float beyondSight = 200;
        var lane = Kit.Area(scene, 0, 0).Top(y).AsWideAsWindow(2 * beyondSight);
        var (start, end) = (Kit.Area(lane, 0, 0).Left(0), Kit.Area(lane, 0, 0).Right(0));
        var cloud = Kit.Icon(lane, $"street/{name}").NativeSize();
        cloud.Node.Add(new Cloud { Name = name, StartPoint = start, EndPoint = end, HeadStart = headStart });
    }

    static void AddLamps(Node scene)
    {
        // The lamps are drawn in units of the open world.
        var lamps = Kit.Area(scene, 0, 0).Top(300).Add<Lamps>();
        lamps.Node.LocalScale = new Vector3(Sprite.UnitsPerWorldUnit);
        lamps.String = Picture("lamps");
        lamps.Glow = Picture("lamp-glow");
    }

    static void AddLantern(Node scene, float x)
    {
        var lantern = Put(scene, "lantern", x, 690).Node;
        lantern.Rect.Pivot = new Vector2(0.5f, 1);
        lantern.Rect.Offset += new Vector2(0, lantern.Rect.Height / 2);
        lantern.Add(new Sway { Phase = x });
    }
}
