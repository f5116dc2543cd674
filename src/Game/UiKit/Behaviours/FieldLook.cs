namespace Tavolix.UiKit;

/// <summary>Lights the edge of a text field while it takes the keys.</summary>
sealed class FieldLook(TextInput input, Shape field) : Component
{
    readonly ShapeStyle idle = field.Style, focused = field.Style with { Outline = Look.Second.Bottom, OutlineWidth = 7 };

    protected override void OnFrame()
    {
        var style = input.IsFocused ? focused : idle;
        if (!ReferenceEquals(field.Style, style)) field.Style = style;
    }
}
