using System.Numerics;

namespace Tavolix.UiMenus;

/// <summary>
/// The player's stall in the evening street, behind the home screen and the loading bar. What runs along the street is as
/// wide as the window, whatever its shape; the stall stands in the canvas's column.
/// </summary>
static class StallScene
{
    const float Column = 1080;

    /// <summary>At this size the stall fits between the home page's two columns of buttons.</summary>
    public const float HomeScale = 0.82f;

    public static Node Build(Place parent, float stallScale = 1)
    {
        var scene = Kit.Area(parent, 0, 0).Fill().Named(nameof(StallScene));
        new Node("Street", scene).Add<Scenery>().Strips =
        [
            new(Picture("sky"), null, 720),
            new(Picture("skyline"), 30, 490),
            new(Picture("stalls"), 210, 570),
            new(Picture("street-ground"), 550, null),
        ];
        Put(scene, "moon", 790, 190);
        Put(scene, "cloud-1", 0, 150).Node.Add(new Drift { Begin = 500 });
        Put(scene, "cloud-2", 0, 330).Node.Add(new Drift { Begin = 1050, Speed = 10 });
        Put(scene, "cloud-3", 0, 250).Node.Add(new Drift { Begin = 0, Speed = 7 });
        AddLamps(scene);
        Put(scene, "light-pool", 40, 1090).Size(1000, 330);
        Put(scene, "lamp-post", -10, 700);
        Put(scene, "lamp-post", 940, 700).Node.LocalScale = new Vector3(-1, 1, 1);
        Put(scene, "bush", -70, 1040);
        Put(scene, "bush", 900, 1040);

        AddStall(scene, stallScale);
        return scene;
    }

    static void AddStall(Node scene, float scale)
    {
        // It grows from where it stands on the ground.
        var stall = Kit.Area(scene, Column, 1270).Named("Stall");
        stall.Rect.Pivot = new Vector2(0.5f, 0);
        stall.Top(0).LocalScale = new Vector3(scale);
        Kit.Text(Put(stall, "stall", 90, 440), "TAVOLIX", Look.Heading with { Size = 64 }).Size(500, 70).Top(34);
        AddHost(stall);
        Put(stall, "stall-counter", 90, 1040);
        AddLantern(stall, 150);
        AddLantern(stall, 826);
        Put(stall, "crate", 30, 1130);
        Put(stall, "stool", 850, 1160);
    }

    static Picture Picture(string name) => Kit.Picture($"street/{name}");

    /// <param name="x">Of the left edge, from the column's.</param>
    /// <param name="y">Of the upper edge, down from the window's.</param>
    static Image Put(Node scene, string name, float x, float y)
    {
        var image = Kit.Icon(scene, $"street/{name}").NativeSize();
        return image.Top(y, x + (image.Node.Rect.Width - Column) / 2);
    }

    static void AddLamps(Node scene)
    {
        // They are measured for the open world.
        var lamps = Kit.Area(scene, 0, 0).Top(300).Add<Lamps>();
        lamps.Node.LocalScale = new Vector3(Sprite.UnitsPerWorldUnit);
        (lamps.String, lamps.Glow) = (Picture("lamps"), Picture("lamp-glow"));
    }

    static void AddHost(Node scene)
    {
        var host = Kit.Area(scene, 0, 0).Top(1080).Add<Puppet>();
        host.Figure = "chef";
        host.Play("idle", loop: true);
    }

    static void AddLantern(Node scene, float x)
    {
        var lantern = Put(scene, "lantern", x, 690).Node;
        lantern.Rect.Pivot = new Vector2(0.5f, 1);
        lantern.Rect.Offset += new Vector2(0, lantern.Rect.Height / 2);
        lantern.Add(new Sway { Phase = x });
    }
}
