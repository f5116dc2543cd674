using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Tavolix.Engine;

/// <summary>One font file, for drawing and for shaping.</summary>
sealed class FontFace
{
    readonly Font shaper;

    FontFace(SKTypeface typeface, SKStreamAsset file, int index)
    {
        Typeface = typeface;
        using var data = file.ToHarfBuzzBlob();
        using var face = new Face(data, index);
        shaper = new Font(face);
        shaper.SetFunctionsOpenType();
        UnitsPerEm = face.UnitsPerEm;
    }

    /// <summary>Null for a typeface without a file, which is all that the drawing library finds on a system without fonts.</summary>
    public static FontFace? TryOpen(SKTypeface? typeface) =>
        typeface?.OpenStream(out int index) is { } file ? new FontFace(typeface, file, index) : null;

    public SKTypeface Typeface { get; }
    public float UnitsPerEm { get; }

    public bool Has(int character) => shaper.TryGetNominalGlyph(character, out _);
    public void Shape(HarfBuzzSharp.Buffer text) => shaper.Shape(text);
}
