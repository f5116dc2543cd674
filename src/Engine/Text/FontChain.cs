using System.Collections.Concurrent;
using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>A font of the program, and behind it the system's fonts for the characters it lacks.</summary>
public sealed class FontChain
{
    static readonly ConcurrentDictionary<int, FontFace?> borrowed = new();
    static readonly Lazy<FontFace[]> systemFaces = new(OpenSystemFaces);
    readonly Lazy<FontFace> main;

    /// <param name="file">A file of the fonts folder beside the program.</param>
    public FontChain(string file)
    {
        Name = Path.GetFileNameWithoutExtension(file);
        main = new(() => UnusableFileException.Guard(Path.Combine(AppContext.BaseDirectory, "fonts", file), Open));
    }

    public string Name { get; }

    /// <summary>The face of titles, buttons and counters.</summary>
    public static FontChain Heavy { get; } = new("OpenSans-ExtraBold.ttf");

    /// <summary>The face of longer texts.</summary>
    public static FontChain Bold { get; } = new("OpenSans-Bold.ttf");

    /// <summary>Missing when no font has the character.</summary>
    internal FontFace? FaceFor(int character) => main.Value.Has(character) ? main.Value : borrowed.GetOrAdd(character, Borrow);

    static FontFace Open(string path) => FontFace.TryOpen(SKTypeface.FromFile(path))
        ?? throw new InvalidDataException(File.Exists(path) ? "It holds no font." : "It is missing.");

    static FontFace? Borrow(int character) => AskSystem(character) ?? systemFaces.Value.FirstOrDefault(face => face.Has(character));

    static FontFace? AskSystem(int character) =>
        SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, null, character) is { } match
            ? borrowed.Values.FirstOrDefault(face => face?.Typeface.FamilyName == match.FamilyName) ?? FontFace.TryOpen(match)
            : null;

    // Skia built without the system's font service knows the families, but not which of them has a character.
    static FontFace[] OpenSystemFaces() =>
        [.. SKFontManager.Default.FontFamilies
            .OrderBy(family => family.Contains("Sans") ? 0 : 1).ThenBy(family => family)
            .Select(family => SKFontManager.Default.MatchFamily(family, SKFontStyle.Bold))
            .Select(FontFace.TryOpen)
            .OfType<FontFace>()];
}
