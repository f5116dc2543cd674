/*
 * Compares the cost of the engine with that of plain drawing calls for one and the same scene. The
 * constructor builds sprites in the world and shapes and texts on a canvas above them, and
 * collects all of them in `graphics`. `Tick` lets the engine move and draw them, while `DrawBare`
 * walks through `graphics` and draws each at the place and angle the last `Tick` left. `Measure`
 * alternates the two, then cancels the motions and measures what a still frame allocates.
 */
using System.Numerics;
using SkiaSharp;
using Tavolix.Desktop;
using Tavolix.Engine;

namespace Tavolix.Bench;

/// <summary>As much as a busy board shows at once, and the same picture drawn without the engine.</summary>
sealed class FullScene : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tavolix-").FullName;
    readonly Window window;
    readonly World world;
    /// <summary>
    /// In drawing order: sprites, then shapes, then texts. `DrawBare` relies on it, as it knows no
    /// sorting order.
    /// </summary>
    readonly List<Graphic> graphics = [];
    /// <summary>
    /// Kept so that `StandStill` can cancel them; they loop without end otherwise.
    /// </summary>
    readonly List<TweenHandle> motions = [];
    readonly SKPaint paint = new();

    public FullScene(int width, int height)
    {
        window = new Window("bench", width, height) { WaitsForPicture = true };
        world = new World(new WorldOptions(window, ContentFolder.Find(), folder));
        for (int i = 0; i < 300; i++) AddSprite(i);
        var canvas = new Node("canvas").Add<Canvas>();
        canvas.FollowsCamera = true;
        canvas.SortingOrder = 1;
        for (int i = 0; i < 60; i++) AddShape(i, canvas.Node);
        for (int i = 0; i < 40; i++) AddText(i, canvas.Node);
    }

    public static void Measure()
    {
        using var scene = new FullScene(540, 960);
        Table.Heading($"The engine alone: 300 sprites, 40 texts and 60 shapes at 540x960, drawn by {scene.window.DrawnBy}");
        // The ways take turns, so each bare frame shows the angles of the engine's frame just
        // before it.
        var ways = Frames.Of(scene.Tick, scene.DrawBare);
        Table.Row("a frame, everything moving", ways[0].Median, "ms", "the same picture by bare calls", ways[1].Median);
        Table.Count("allocated a frame, everything moving", ways[0].AllocatedOnAverage / 1024, "KB", 32);
        // Has to come after the first measurement, since the motions can't be started again.
        scene.StandStill();
        Table.Count("allocated a frame in which nothing moves", Frames.Of(scene.Tick)[0].AllocatedOnAverage, "bytes", scene.window.BytesOfFrame);
    }

    public void Tick() => world.Tick(1 / 60.0);

    /// <summary>The yardstick: one call after the other, everything known beforehand but where things are.</summary>
    public void DrawBare()
    {
        var canvas = window.BeginDraw()!;
        canvas.ResetMatrix();
        canvas.Clear(SKColors.Black);
        foreach (var graphic in graphics)
        {
            // Centre and scale hold for a window of 540x960 only, the size `Measure` asks for. A
            // world unit is 50 pixels, and a canvas 1080 units wide is halved.
            var (x, y, unit) = graphic is Sprite ? (270, 480, 50f) : (270, 480, 0.5f);
            var place = graphic.Node.LocalPosition;
            var (sin, cos) = MathF.SinCos(-graphic.Node.Angle * MathF.PI / 180);
            // Y grows upwards in the scene and downwards on the screen, hence the minus before
            // `place.Y` and before the angle. The first sprite, at (-4.8, -7.5), lands at 270 -
            // 240 = 30 and 480 + 375 = 855.
            canvas.SetMatrix(new SKMatrix(cos * unit, -sin * unit, x + place.X * unit, sin * unit, cos * unit, y - place.Y * unit, 0, 0, 1));
            switch (graphic)
            {
                case Sprite { Picture: { } picture } sprite:
                    picture.Draw(canvas, SKRect.Create(-sprite.Size.X / 2, -sprite.Size.Y / 2, sprite.Size.X, sprite.Size.Y), paint);
                    break;
                case Label label: label.Block.Draw(canvas, graphic.Node.Rect.Area.Left, graphic.Node.Rect.Area.Top); break;
                case Shape shape: shape.Body.Draw(canvas, graphic.Node.Rect.Area); break;
            }
        }
        window.EndDraw();
    }

    public void StandStill()
    {
        foreach (var motion in motions) motion.Cancel();
    }

    void AddSprite(int i)
    {
        // Fifteen rows of 20, from -4.8 to 4.7 across and from -7.5 to 7.9 upwards.
        var node = new Node { LocalPosition = new Vector3(i % 20 * 0.5f - 4.8f, i / 20 * 1.1f - 7.5f, 0) };
        var sprite = node.Add<Sprite>();
        sprite.Picture = world.Assets.Picture($"skewers/food-{i % 45:00}");
        Move(sprite);
    }

    void AddShape(int i, Node canvas)
    {
        var node = Place(i, canvas, 6, new Vector2(150, 70));
        var shape = node.Add<Shape>();
        shape.Style = new ShapeStyle { Top = SKColors.LightGreen, Bottom = SKColors.Green, Outline = SKColors.Brown, Depth = 12 };
        graphics.Add(shape);
    }

    void AddText(int i, Node canvas)
    {
        var node = Place(i, canvas, 4, new Vector2(240, 80));
        var label = node.Add<Label>();
        label.Text = $"Level {i}";
        label.Style = new TextStyle { Size = 50, Outline = SKColors.Brown };
        graphics.Add(label);
    }

    /// <summary>
    /// Spreads the columns evenly around the middle of 1080 units: with 6 columns the offsets run
    /// from -450 to 450 in steps of 180, with 4 from -405 to 405 in steps of 270. Both grids fill
    /// ten rows, from -850 to 770.
    /// </summary>
    static Node Place(int i, Node canvas, int columns, Vector2 size)
    {
        var node = new Node("", canvas);
        node.Rect.Size = size;
        node.Rect.Offset = new Vector2((i % columns - columns / 2f + 0.5f) * 1080 / columns, i / columns * 180 - 850);
        return node;
    }

    /// <summary>
    /// Sprites alone come through here; shapes and texts are added to `graphics` directly and get
    /// no motion.
    /// </summary>
    void Move(Graphic graphic)
    {
        graphics.Add(graphic);
        var node = graphic.Node;
        motions.Add(Tween.Run(-8f, 8f, 1, angle => node.Angle = angle, loops: -1, loop: Loop.BackAndForth));
    }

    public void Dispose()
    {
        world.Dispose();
        window.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
