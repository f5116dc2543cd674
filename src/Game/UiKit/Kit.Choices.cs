/*
 * Builds tabs, switches and one-line text fields. Tabs and switches give a Toggle two complete
 * looks, one for on and one for off, and add ClickFeel for sound and haptics. A text field stacks
 * selection, text, caret and hint in a clipped room and hands them to a TextInput, while FieldLook
 * lights its edge.
 */
namespace Tavolix.UiKit;

public static partial class Kit
{
    /// <summary>A tab. Those of one group exclude each other.</summary>
    public static Toggle Tab(Place parent, ToggleGroup group, int textId, float width = 260, float height = 110) =>
        Tab(parent, group, width, height, (it, style) => Text(it, textId, style));

    public static Toggle Tab(Place parent, ToggleGroup group, string text, float width = 260, float height = 110) =>
        Tab(parent, group, width, height, (it, style) => Text(it, text, style));

    /// <summary>An on/off switch.</summary>
    public static Toggle Switch(Place parent)
    {
        const float width = 190, height = 96;
        var toggle = Put(parent, width, height, new Toggle()).Touchable();
        toggle.Add<ClickFeel>();
        toggle.OnLook = Half(Look.Go, "kit/on", 1);
        toggle.OffLook = Half(Look.Off, "close", -1);
        return toggle;

        // Draws a whole track, not half of one. Side 1 puts the knob right and the icon left, -1
        // the reverse: for 1 the icon lies at -42 and the knob at (190 - 92) / 2 = 49, which
        // leaves 4 units to the edge.
        Node Half(ShapeStyle style, string icon, int side)
        {
            var track = Body(toggle, width, height, style.ForHeight(height) with { Form = Form.Capsule, Depth = 0, Shine = default });
            Icon(track, icon, 48).At(-side * 42, 0);
            Body(track, 84, 84, Look.Quiet.ForHeight(84) with { Form = Form.Capsule }).At(side * (width - 92) / 2, 0);
            return track.Node;
        }
    }

    /// <summary>A text field of one line.</summary>
    public static TextInput Input(Place parent, float width, int hintId, int limit, float height = 110) =>
        Input(parent, width, height, limit, it => Text(it, hintId, Look.Hint));

    public static TextInput Input(Place parent, float width, string hint, int limit, float height = 110) =>
        Input(parent, width, height, limit, it => Text(it, hint, Look.Hint));

    static TextInput Input(Place parent, float width, float height, int limit, Func<Node, Label> writeHint)
    {
        var field = Body(parent, width, height, Look.Item with { Shadow = default, Form = new RoundForm(height * 0.36f) }, blocksPointer: true);
        var room = Area(field, width, height).Fill(new Edges(36, 0));
        room.Add<Clip>();
        // Put in before the text, so that the selection lies behind the letters.
        var band = Put(room, 0, height * 0.6f, new ColorRect { Color = Look.Second.Top.WithAlpha(150), BlocksPointer = false }).Left(0).Hidden();
        // The great width lets a long entry run on at full size instead of wrapping or shrinking;
        // the room's Clip cuts off what sticks out.
        var text = Text(room, "", Look.Text).Literal().Leftwards().Size(4000, height).Left(0);
        var caret = Put(room, 5, height * 0.5f, new ColorRect { Color = Look.Outline, BlocksPointer = false }).Left(0);
        var hint = writeHint(room).Leftwards().Fill(new Edges(10, 0, 0, 0)).OneLine();
        var input = new TextInput { Label = text, Placeholder = hint, Caret = caret.Node, Selection = band.Node, Limit = limit };
        // The inner Add runs first and returns the input. FieldLook then keeps the field's present
        // style as its idle look, so a style set on the field later is overwritten on the next
        // frame.
        field.Node.Add(new FieldLook(field.Node.Add(input), field));
        return input;
    }

    static Toggle Tab(Place parent, ToggleGroup group, float width, float height, Func<Shape, TextStyle, Label> write)
    {
        var toggle = Put(parent, width, height, new Toggle { Group = group }).Touchable();
        toggle.Add<ClickFeel>();
        toggle.OnLook = Face(Look.Reward, Look.Number);
        toggle.OffLook = Face(Look.Quiet, Look.Text with { Size = Look.Number.Size - 4 });
        return toggle;

        Node Face(ShapeStyle style, TextStyle letters)
        {
            var face = Body(toggle, width, height, style.ForHeight(height)).Fill();
            // The deeper lower edge raises the letters 5 units above the middle.
            write(face, letters).Fill(new Edges(20, 6, 20, 16));
            return face.Node;
        }
    }
}
