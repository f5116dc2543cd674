namespace Tavolix.UiKit;

public static partial class Kit
{
    /// <summary>A resource counter: icon, amount, and a plus when more can be got.</summary>
    public static Shape Chip(Place parent, string icon, string amount = "", bool plus = false, float width = 260)
    {
        const float height = 76;
        var chip = Body(parent, width, height, Look.Counter);
        Icon(chip, icon, 92).Left(-34, 2);
        Text(chip, amount, Look.Number).Fill(new Edges(60, 0, plus ? 52 : 24, 0));
        if (!plus) return chip;
        // A tap that misses the small plus must not reach what lies behind the counter.
        chip.BlocksPointer = true;
        var button = BareButton(chip, Look.Go with { Form = Form.Capsule }, 66, 66).Right(-24);
        Icon(button, "plus", 42).At(0, 3);
        return chip;
    }

    /// <summary>A count or a call on the upper right corner of a piece.</summary>
    public static Shape Badge(Place piece, string text = "!", ShapeStyle? style = null)
    {
        const float size = 54;
        var badge = Body(piece, size, size, (style ?? Look.Warning).ForHeight(size) with { Form = Form.Capsule, Depth = 0, Shine = default })
            .TopRight(-14, -16);
        Text(badge, text, Look.Small).Fill(new Edges(4, 0, 4, 2));
        return badge;
    }

    /// <summary>A progress bar. Its Value runs from 0 to 1, or to MaxValue.</summary>
    public static Slider Bar(Place parent, float width, float height = 44, ShapeStyle? filling = null)
    {
        var bar = Put(parent, width, height, new Slider());
        filling = (filling ?? Look.Go).ForHeight(height) with { Form = Form.Capsule, Outline = default, Shadow = default, Depth = height * 0.1f };
        bar.SetStyle(Look.DarkWell, filling, 6);
        return bar;
    }

    /// <summary>A tile with a prize's icon and amount.</summary>
    public static Shape Tile(Place parent, string icon, string amount, float size = 180)
    {
        var tile = ListItem(parent, size, size);
        Icon(tile, icon, size * 0.58f).At(0, size * 0.11f);
        Text(tile, amount, Look.Amount with { Size = size * 0.25f }).Size(size - 20, size * 0.34f).Bottom(0);
        return tile;
    }

    /// <summary>A word or a time on a dark capsule, as wide as it needs.</summary>
    public static Shape Note(Place parent, string text, ShapeStyle? style = null)
    {
        const float height = 46;
        style = style is null ? Look.DarkWell : style.ForHeight(height) with { Form = Form.Capsule, Depth = 0, Shine = default, Shadow = default };
        var note = Body(parent, 130, height, style);
        Text(note, text, Look.Small with { Size = 30 }).Fill(new Edges(14, 0, 14, 2));
        return note;
    }

    public static Shape Note(Place parent, int textId, ShapeStyle? style = null)
    {
        var note = Note(parent, "", style);
        note.Label().Node.Add(new LocalizeText { textId = textId });
        return note;
    }

    /// <summary>A capsule with a clock and the time that is left.</summary>
    public static Shape Timer(Place parent, string time = "", float width = 230)
    {
        var timer = Body(parent, width, 60, Look.Counter with { RimWidth = 3, Shadow = default });
        Icon(timer, "clock", 70).Left(-16);
        Text(timer, time, Look.Small).Fill(new Edges(56, 0, 20, 0)).OneLine();
        return timer;
    }

    /// <summary>Rays of light that turn slowly behind a prize. Put it in before what it shines on.</summary>
    public static Rays Rays(Place parent) => Put(parent, 0, 0, new Rays());
}
