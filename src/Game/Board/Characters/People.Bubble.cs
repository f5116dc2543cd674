/*
 * Builds the nodes of the speech bubble and hands them to the character and its graphic
 * controller. AddBubble makes the paper, the row of order slots and the notes beside them, then
 * lets OrderBubble lay them out. StepCount is called separately for customers, once the notes
 * exist. The helpers at the end take sizes in world units, while what lies inside a Rect counts in
 * picture units, a hundred to one.
 */
using System.Numerics;
using SkiaSharp;

namespace Tavolix.Board;

// The speech bubble and what stands beside it: the count of dishes, the waiting time and the button to skip.
static partial class People
{
    const int Dish = 2200;
    static readonly SKColor ink = new(0x4a, 0x1f, 0x12);

    static void AddBubble(DeliveryCharacter character, CharacterGraphicController graphic, int orders)
    {
        var node = new Node("Bubble", graphic.GraphicGroup) { LocalPosition = new Vector3(1, 0.9f, 0), IsActive = false };
        var bubble = node.Add<OrderBubble>();
        graphic.BubbleGroup = bubble;
        // The width is just a start, as Fit sets the size below; 2.32 equals its height of 232
        // picture units.
        var paper = Rect(node, "Paper", 2, 2.32f);
        // With the pivot in the corner a wider paper grows away from the tail, and Fit can measure
        // from x 0.
        paper.Rect.Pivot = Vector2.Zero;
        paper.LocalPosition = new Vector3(0, -0.86f, 0);
        bubble.Paper = paper.Add<Image>();
        bubble.Paper.Picture = Picture("board/order-paper");
        bubble.Paper.Slices = new Edges(70, 40, 45, 40);
        bubble.Paper.BlocksPointer = false;

        // The scale also shrinks the spacing: 1.5 between slots becomes 1.02, which is the 102
        // picture units that Fit allows per order.
        bubble.Orders = new Node("Orders", node) { LocalScale = new Vector3(OrderBubble.OrderScale) };
        // There must be at least as many slots as orders placed, since OnTakeDeliveryEnd uses one
        // index for both.
        character.OrderSlot = [.. Enumerable.Range(0, orders).Select(_ => Slot(bubble.Orders))];

        bubble.Notes = new Node("Notes", node);
        var (bar, time) = TimeBar(bubble.Notes);
        character.HandleDeliveryTime = new CharacterDeliveryTimeHandler(bar, time);
        character.SkipCharacterButton = SkipButton(bubble.Notes);
        // Comes last because it needs the paper, the orders and the notes. One order gives a width
        // of 170 and notes at x 2.82, three give 374 and 4.86.
        bubble.Fit(orders);
    }

    static OrderSlot Slot(Node row)
    {
        var slot = new Node("Order", row).Add<OrderSlot>();
        slot.SkewerRenderer = Sprite(slot.Node, "Skewer", null, Vector2.Zero, 0.98f);
        slot.SpicyGroup = Sprite(slot.Node, "Spicy", "board/chilli", new Vector2(0.36f, -1f), 1.3f).Node;
        // PopTick scales this group, so the tick inside keeps its own scale of 1.3.
        slot.CompleteGroup = new Node("Complete", slot.Node) { LocalPosition = new Vector3(0, 0, 0) };
        Sprite(slot.CompleteGroup, "Tick", "board/tick", Vector2.Zero, 1.3f);
        return slot;
    }

    /// <summary>"Dish" above "1/2".</summary>
    static Label StepCount(Node notes)
    {
        var caption = Text(notes, "Caption", new Vector2(0, 1.28f), new TextStyle { Size = 42, Outline = ink });
        caption.Node.Add(new LocalizeText { textId = Dish, txt = caption });
        return Text(notes, "Step", new Vector2(0, 0.72f), new TextStyle { Size = 62, Outline = ink });
    }

    static (ProcessBar Bar, Label Time) TimeBar(Node notes)
    {
        const float width = 1.9f, height = 0.44f;
        var calm = new ShapeStyle { Form = new RoundForm(0), Top = new(0x9b, 0xe1, 0x5a), Bottom = new(0x3f, 0xa5, 0x35) };
        // The required styles must be set in an initializer, so the bar is made here and then
        // added to its node.
        var bar = new ProcessBar { CalmStyle = calm, UrgentStyle = calm with { Top = new(0xff, 0x7a, 0x5c), Bottom = new(0xd9, 0x30, 0x2c) } };
        new Node("Time", notes).Add(bar);
        Shape(bar.Node, "Well", width + 0.1f, height + 0.1f, new ShapeStyle
        {
            Form = new RoundForm(27), Top = new(0x47, 0x29, 0x5c), Bottom = new(0x47, 0x29, 0x5c), Outline = ink, OutlineWidth = 7,
        });
        // The filling is cut off by the round well, so its own end may be straight.
        var room = Rect(bar.Node, "Room", width, height);
        // Half the height of 44, which makes the ends half circles.
        room.Add<Clip>().Radius = 22;
        // The ends lie in picture units at -95 and 95. At half time SetProcess puts the filling's
        // middle at -47.5 with half its width, so it covers -95 to 0.
        bar.MinPosition = new Node("Min", room) { LocalPosition = new Vector3(-width * 50, 0, 0) };
        bar.MaxPosition = new Node("Max", room) { LocalPosition = new Vector3(width * 50, 0, 0) };
        bar.MainProcess = new Node("Fill", room);
        bar.MainProcess.Rect.Size = new Vector2(width, height) * 100;
        bar.Filling = bar.MainProcess.Add<Shape>();
        bar.Filling.Style = calm;
        bar.Filling.BlocksPointer = false;
        var time = Text(bar.Node, "Text", Vector2.Zero, new TextStyle { Size = 40, Outline = ink });
        return (bar, time);
    }

    static SkipCharacterButton SkipButton(Node notes)
    {
        var button = new Node("Skip", notes) { LocalPosition = new Vector3(1.38f, 0, 0) }.Add<SkipCharacterButton>();
        Shape(button.Node, "Face", 0.56f, 0.56f, new ShapeStyle
        {
            Form = new RoundForm(28), Top = new(0xff, 0x7a, 0x5c), Bottom = new(0xd9, 0x30, 0x2c), Outline = ink, OutlineWidth = 7,
        });
        // A finger needs more room than the eye.
        button.ClickCollider = Rect(button.Node, "Touch", 1.1f, 1).Add<ColorRect>();
        // Unseen, yet it keeps blocking the pointer, unlike the face and the cross, so it catches
        // the taps.
        button.ClickCollider.Color = SKColors.Transparent;
        Sprite(button.Node, "Cross", "icons/close", Vector2.Zero, 0.34f);
        return button;
    }

    static Picture Picture(string name) => World.Current.Assets.Picture(name);

    static Sprite Sprite(Node parent, string name, string? picture, Vector2 at, float scale)
    {
        var sprite = new Node(name, parent) { LocalPosition = new Vector3(at, 0), LocalScale = new Vector3(scale) }.Add<Sprite>();
        sprite.BlocksPointer = false;
        if (picture is not null) sprite.Picture = Picture(picture);
        return sprite;
    }

    /// <summary>A rectangle in picture units below nodes whose unit is a hundred of them.</summary>
    static Node Rect(Node parent, string name, float width, float height)
    {
        // The scale and the enlarged size cancel out: a width of 2 becomes 200 picture units shown
        // as 2 units. Font sizes, outlines and radii inside can then be given in picture units.
        // Engine.Sprite is spelled out because the method Sprite hides the type here.
        var node = new Node(name, parent) { LocalScale = new Vector3(1 / Engine.Sprite.UnitsPerWorldUnit) };
        node.Rect.Size = new Vector2(width, height) * Engine.Sprite.UnitsPerWorldUnit;
        return node;
    }

    static void Shape(Node parent, string name, float width, float height, ShapeStyle style)
    {
        var shape = Rect(parent, name, width, height).Add<Shape>();
        shape.Style = style;
        shape.BlocksPointer = false;
    }

    static Label Text(Node parent, string name, Vector2 at, TextStyle style)
    {
        var node = Rect(parent, name, 2, 0.8f);
        node.LocalPosition = new Vector3(at, 0);
        var label = node.Add<Label>();
        label.Style = style;
        return label;
    }
}
