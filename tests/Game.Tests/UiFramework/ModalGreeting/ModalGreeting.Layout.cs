using SkiaSharp;
using Tavolix.Engine;

namespace Tavolix.UiFramework;

static partial class ModalGreetingContext
{
    public sealed class UIView : IAView
    {
        public required Label TxtGreeting { get; init; }
        public required Button BtnClose { get; init; }
    }

    [Template(nameof(ModalGreeting))]
    static ModalGreeting Build()
    {
        var window = new Node(nameof(ModalGreeting)).Add<ModalGreeting>();
        var panel = Box(window.Node, 0, 0, 860, 520, new(0xff, 0xfa, 0xf0));
        var text = new Node("text", panel).Add<Label>();
        text.Node.Rect.Size = new(780, 200);
        text.Style = new TextStyle { Size = 56, Color = new(0x4a, 0x1f, 0x12) };
        window.UIPresenter.View = new()
        {
            TxtGreeting = text,
            BtnClose = Box(panel, 0, -160, 300, 110, new(0x3f, 0xa5, 0x35)).Add<Button>(),
        };
        return window;
    }

    static Node Box(Node parent, float x, float y, float width, float height, SKColor color)
    {
        var box = new Node("box", parent);
        (box.Rect.Offset, box.Rect.Size) = (new(x, y), new(width, height));
        box.Add<Shape>().Style = new ShapeStyle { Top = color, Bottom = color };
        return box;
    }
}
