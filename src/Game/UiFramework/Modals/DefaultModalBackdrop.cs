/*
 * Builds the backdrop template for the settings' default key: a dark violet Flood whose opacity
 * ModalBackdrop sets through Image.
 */
using SkiaSharp;

namespace Tavolix.UiFramework;

static class DefaultModalBackdrop
{
    [Template(WindowNavigatorSettings.DEFAULT_MODAL_BACKDROP_PREFAB_KEY)]
    static ModalBackdrop Build()
    {
        var node = new Node(nameof(DefaultModalBackdrop));
        var dusk = node.Add<Flood>();
        dusk.Color = new SKColor(0x1b, 0x0f, 0x2b);
        return node.Add(new ModalBackdrop { Image = dusk });
    }
}
