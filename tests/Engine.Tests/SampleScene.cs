/*
 * Builds a street in world space and an interface on a canvas, both in World.Current, which must
 * exist beforehand together with the pictures sample/star and sample/frame. Build defines the
 * sorting layers and registers the templates first, because both halves look them up by name. The
 * helpers at the end make the interface's nodes, while rows, columns and grids place them. Once
 * built, the scene lives by itself: Hand lights the Lantern under the pointer, and the controls
 * write to the preferences and the sound.
 */
using System.Numerics;
using SkiaSharp;

namespace Tavolix.Engine.Tests;

/// <summary>
/// Uses each facility of the engine once. Read it as an introduction: <c>SampleScene.png</c> beside it shows what comes out.
/// </summary>
static class SampleScene
{
    static readonly SKColor brown = new(0xFF4A1F12);
    /// <summary>
    /// Shared by many labels. A variation is made as a copy through with, so that the others keep
    /// their look.
    /// </summary>
    static readonly TextStyle letters = new() { Size = 44, Outline = brown };
    static readonly ShapeStyle green = new()
    {
        Form = new RoundForm(36), Top = new(0xFF9BE15A), Bottom = new(0xFF3FA535), Outline = brown, Shine = SKColors.White.WithAlpha(140), Depth = 8,
    };
    static readonly ShapeStyle cream = new() { Form = new RoundForm(36), Top = SKColors.White, Bottom = new(0xFFFFE7C2), Outline = brown };

    public static void Build()
    {
        SortingLayers.Define("Behind", "Board", "Interface");
        // Collects the methods marked with the Template attribute; without this, Template.Find
        // below would not know the Lantern.
        Template.Register(typeof(SampleScene).Assembly);
        BuildStreet();
        BuildInterface();
    }

    // ---- The open world: x to the right, y up, 100 picture units to one of its own. ----

    static void BuildStreet()
    {
        World.Current.Background = new SKColor(0xFF3D2A63);
        new Node("Hand").Add<Hand>();
        for (int i = 0; i < 3; i++)
        {
            // A template is run again for each copy; what belongs to one of them is set afterwards.
            var lantern = Template.Find("Lantern").Create<Lantern>();
            // The lanterns stand at -3, 0 and 3, half a unit below the points of the wire at the
            // same x.
            lantern.Node.Position = new Vector3(i * 3 - 3, 7.5f, 0);
            lantern.Glow.Color = i == 1 ? SKColors.Gold : SKColors.LightSalmon;
        }

        var wire = new Node("Wire") { Position = new(0, 0, 1) }.Add<Line>();
        wire.Points = [new(-6, 9, 0), new(-3, 8, 0), new(0, 8, 0), new(3, 8, 0), new(6, 9, 0)];
        wire.Width = 0.06f;
        wire.Color = brown;

        var sparks = new Node("Sparks") { Position = new Vector3(0, 4.4f, 0) }.Add<Particles>();
        sparks.Style = new() { Pictures = [Picture("star")], Burst = 12, Speed = (150, 400), Life = 3, Size = (0.2f, 0.5f) };
        sparks.Play();

        // The scale turns picture units into world units: a rectangle of 900 by 120 becomes 9 by
        // 1.2.
        var title = new Node("Title") { Position = new Vector3(0, 4.4f, 0), LocalScale = new(0.01f) };
        title.Rect.Size = new(900, 120);
        var label = title.Add<Label>();
        label.Text = "One <color=#FFD65A>sample</color> of all";
        label.Style = letters with { Size = 72 };
        label.SortingLayer = SortingLayers.Of("Board");

        // Motions by name, for what comes and goes in more than one way.
        var states = title.Add<StatePlayer>();
        // The track hands the curve's value to the label at each moment: transparent at 0, opaque
        // after 0.3 seconds.
        states.States = [new("Appear", 0.3f, new StateTrack(Curve.Of((0, 0), (0.3f, 1)), alpha => label.Alpha = alpha))];
        states.Play("Appear");
    }

    [Template("Lantern")]
    static Lantern BuildLantern()
    {
        var node = new Node("Lantern");
        // Hand finds a lantern through this box; without it the pointer would pass through.
        node.Add<BoxCollider>().Size = new(2, 2);
        var glow = node.Add<Sprite>();
        glow.Picture = Picture("star");
        glow.SortingLayer = SortingLayers.Of("Behind");
        var lantern = node.Add<Lantern>();
        lantern.Glow = glow;        // references are filled here: no hook runs before this function has returned
        return lantern;
    }

    /// <summary>Grows when it is lit, and sways for ever.</summary>
    sealed class Lantern : Component
    {
        public Sprite Glow { get; set; } = null!;
        public bool IsLit { get; private set; }

        protected override void OnFirstRun() =>
            Tween.Run(-8f, 8f, 1.5f, angle => Node.Angle = angle, Ease.InOutSine, owner: this, loops: -1, loop: Loop.BackAndForth);

        /// <summary>
        /// All before the first await runs within the call, so IsLit is already true when the
        /// caller gets the task.
        /// </summary>
        public async Task Light()
        {
            IsLit = true;
            await Tween.Run(1f, 1.6f, 0.2f, scale => Node.LocalScale = new(scale), Ease.OutBack, owner: this);
            await Wait.Seconds(0.1f, Life);     // ends with the lantern, should that go meanwhile
            Glow.MirrorX = true;
        }
    }

    /// <summary>Lights what the pointer touches, unless the interface lies above it.</summary>
    sealed class Hand : Component
    {
        /// <summary>
        /// Kept and filled anew for each pick, which spares an array per press. Its length caps the
        /// hits of one pick.
        /// </summary>
        readonly BoxCollider[] touched = new BoxCollider[5];

        protected override void OnFrame()
        {
            var world = World.Current;
            if (!world.Input.WasPressed || world.Pointer.IsOverInterface) return;
            var at = world.Camera.ScreenToWorld(world.Input.Position);
            // Pick puts the nearest first. In this scene only lanterns carry a BoxCollider, and
            // the exclamation mark relies on that: another node with a box would need a check
            // here. A frame cannot wait for the light, so the task is let go and runs on over
            // later frames.
            if (world.Pick(new(at.X, at.Y), touched) > 0) touched[0].Get<Lantern>()!.Light().Forget();
        }
    }

    // ---- The interface: a canvas of 1080 units across, fitted to any window. ----

    static void BuildInterface()
    {
        var canvas = new Node("Canvas");
        var sheet = canvas.Add<Canvas>();
        sheet.FollowsCamera = true;
        sheet.SortingLayer = SortingLayers.Of("Interface");

        var panel = Box("Panel", canvas, 1000, 1240);
        panel.Rect.AnchorMin = new(0.5f, 0);    // stands on the lower edge of any window
        panel.Rect.AnchorMax = new(0.5f, 0);
        // With its middle at 650 and a height of 1240, the panel reaches from 30 to 1270 above the
        // lower edge.
        panel.Rect.Offset = new(0, 650);
        panel.Add<Shape>().Style = cream;
        var column = panel.Add<Column>();
        column.Spacing = 24;
        // Leaves 920 of the width of 1000, the width given to the lines and the list. Their
        // heights of 150, 130, 420 and 330 with three gaps of 24 and the padding take 1182 of the
        // 1240, so a taller line soon fills the panel.
        column.Padding = new(40);

        BuildPictures(Line(panel, 150));
        BuildControls(Line(panel, 130));
        BuildList(Box("List", panel, 920, 420));
        BuildTexts(Line(panel, 330));
    }

    static void BuildPictures(Node row)
    {
        Show(row).KeepsAspect = false;
        Show(row).FillAmount = 0.6f;
        Show(row).ArcTo = 250;
        Show(row).Color = SKColors.SkyBlue;
        Show(row).Node.Add<Group>().Alpha = 0.4f;       // fades all that is below it, too
        var framed = Show(row);
        framed.Picture = Picture("frame");
        // The outer 20 units keep their size while the middle stretches, so the round corners are
        // not distorted.
        framed.Slices = new Edges(20);
        // Five pictures of 110 and five gaps of 30 use 700 of the 920, so 220 remain for this one.
        framed.Add<LayoutItem>().Share = 1;             // takes the room that the others leave
    }

    static void BuildControls(Node row)
    {
        var preferences = World.Current.Preferences;
        var button = Box("Button", row, 260, 120);
        button.Add<Shape>().Style = green;
        var counter = Write(button, $"{preferences.GetInt("taps")} taps");
        button.Add<Button>().Clicked += () =>
        {
            // The number lives in the preferences and the label only shows a copy, so a tap has to
            // change both.
            preferences.SetInt("taps", preferences.GetInt("taps") + 1);
            counter.Text = $"{preferences.GetInt("taps")} taps";
        };

        var toggle = Box("Toggle", row, 110, 110);
        toggle.Add<Shape>().Style = cream;
        toggle.Add<Toggle>().OnLook = Show(toggle).Node;

        var volume = Box("Volume", row, 360, 60).Add<Slider>();
        volume.SetStyle(cream with { Form = Form.Capsule }, green with { Form = Form.Capsule, Outline = default }, 6);
        volume.IsInteractable = true;
        // Set before the handler is attached, so the starting value is not passed on to the sound;
        // only later changes are.
        volume.Value = 0.6f;
        volume.Changed += value => World.Current.Sound.Effects.Volume = value;
    }

    static void BuildList(Node view)
    {
        var list = view.Add<ScrollView>();
        view.Add<ColorRect>().Color = new SKColor(0x30F59A23);
        // The height of 0 is only a start, since the grid fits it to its cells. Anchors and pivot
        // lie on the upper edge, so the content grows downwards from the top of the view.
        list.Content = Box("Content", view, 920, 0);
        list.Content.Rect.AnchorMin = new(0.5f, 1);
        list.Content.Rect.AnchorMax = new(0.5f, 1);
        list.Content.Rect.Pivot = new(0.5f, 1);
        list.Content.Rect.Offset = default;
        var grid = list.Content.Add<Grid>();
        // Three cells of 280, two gaps and two paddings of 20 fill the 920 exactly. Twenty cells
        // make seven rows, 1000 units high in a view of 420, which leaves something to scroll.
        grid.Cell = new(280, 120);
        grid.Spacing = new(20);
        grid.Padding = new(20);
        grid.Fits = true;
        for (int i = 1; i <= 20; i++)
        {
            // The grid sets the size of its cells, so none is given here.
            var cell = Box($"Cell {i}", list.Content, 0, 0);
            cell.Add<Shape>().Style = cream;
            Write(cell, $"No. {i}");
        }
    }

    static void BuildTexts(Node row)
    {
        var story = Write(Box("Story", row, 440, 330), "A text wraps, and shrinks when its room is small: <sprite=0> and <i>all</i>.");
        // The tag sprite=0 in the text is an index into this list.
        story.Style = letters with { Color = brown, Outline = default, Sprites = [Picture("star")] };
        story.Block.MinSize = 20;

        var field = Box("Field", row, 440, 110);
        field.Add<Shape>().Style = cream;
        // Leaves 30 units free on either side of the field and cuts off text and caret where they
        // run past it.
        var room = Box("Room", field, 380, 110);
        room.Add<Clip>();
        var input = field.Add<TextInput>();
        input.Label = Write(room, "");
        input.Label.Style = letters with { Color = brown, Outline = default };
        input.Label.Block.Horizontal = HorizontalAlign.Left;
        input.Caret = Box("Caret", room, 5, 60);
        input.Caret.Add<ColorRect>().Color = brown;
        input.Limit = 12;
    }

    static Node Box(string name, Node parent, float width, float height)
    {
        var node = new Node(name, parent);
        node.Rect.Size = new(width, height);
        return node;
    }

    /// <summary>
    /// Shares its name with the Line component. Add&lt;Line&gt;() still means the component, as a
    /// method cannot be a type argument.
    /// </summary>
    static Node Line(Node parent, float height)
    {
        var node = Box("Line", parent, 920, height);
        node.Add<Row>().Spacing = 30;
        return node;
    }

    static Image Show(Node parent)
    {
        var image = Box("Picture", parent, 110, 110).Add<Image>();
        image.Picture = Picture("star");
        return image;
    }

    static Label Write(Node parent, string text)
    {
        var node = Box("Text", parent, 0, 0);
        // Anchors in opposite corners with a SizeDelta of zero make the text exactly as large as
        // its parent, also when a layout resizes that later. This replaces the empty size given to
        // Box.
        node.Rect.AnchorMin = Vector2.Zero;
        node.Rect.AnchorMax = Vector2.One;
        node.Rect.SizeDelta = Vector2.Zero;
        var label = node.Add<Label>();
        label.Text = text;
        label.Style = letters;
        return label;
    }

    static Picture Picture(string name) => World.Current.Assets.Picture($"sample/{name}");
}
