using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Tavolix.Engine;

/// <summary>One font file, for drawing and for shaping.</summary>
sealed class FontFace
{
    readonly Font shaper;

    public FontFace(SKTypeface typeface)
    {
        Typeface = typeface;
        using var data = typeface.OpenStream(out int index).ToHarfBuzzBlob();
        using var face = new Face(data, index);
        shaper = new Font(face);
        shaper.SetFunctionsOpenType();
        UnitsPerEm = face.UnitsPerEm;
    }

    public SKTypeface Typeface { get; }
    public float UnitsPerEm { get; }

    public bool Has(int character) => shaper.TryGetNominalGlyph(character, out _);
    public void Shape(HarfBuzzSharp.Buffer text) => shaper.Shape(text);
}
