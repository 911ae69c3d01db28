using System.Collections.Concurrent;
using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Ginkgo;

/// <summary>One cut of a font. Knows the letter and the width of every character; any thread may ask.</summary>
/// <remarks>
/// Widths are taken from the font's own design, without hinting, and grow evenly with the size:
/// a name that fits into a window fits at every size of that window.
/// </remarks>
public sealed class FontFace : IAsset, IDisposable
{
    const int UnitsPerEm = 1000;
    const int Known = 1 << 31;

    /// <summary>The letter of characters that take no room and leave no mark.</summary>
    internal const ushort Nothing = ushort.MaxValue;

    readonly SKFont measure;
    readonly int[] plane = new int[char.MaxValue + 1];
    readonly ConcurrentDictionary<int, int> beyond = [];

    internal FontFace(string name, SKTypeface typeface)
    {
        Name = name;
        Typeface = typeface;
        measure = MakeFont(UnitsPerEm);
    }

    /// <summary>A font is large and needed as long as the program runs: it stays where it lies.</summary>
    internal static FontFace Read(Archive archive, ArchiveEntry entry)
    {
        using var file = Map(archive, entry) ?? SKData.CreateCopy(archive.Read(entry));
        return new(entry.Name, SKTypeface.FromData(file) ?? throw new InvalidDataException("it is no font"));
    }

    static unsafe SKData? Map(Archive archive, ArchiveEntry entry)
    {
        if (archive.Map(entry) is not { } view)
            return null;
        byte* start = null;
        view.SafeMemoryMappedViewHandle.AcquirePointer(ref start);
        return SKData.Create((nint)(start + view.PointerOffset), entry.Size, (_, _) =>
        {
            view.SafeMemoryMappedViewHandle.ReleasePointer();
            view.Dispose();
        });
    }

    public string Name { get; }

    internal SKTypeface Typeface { get; }

    /// <summary>A font that draws and measures as this program does everywhere.</summary>
    internal SKFont MakeFont(float size) => new(Typeface, size) { Hinting = SKFontHinting.None, LinearMetrics = true, Subpixel = true };

    /// <summary>The letter of a character, and how far it moves the next one, in units of the font size.</summary>
    internal (ushort Letter, float Width) Find(Rune character)
    {
        var found = character.IsBmp ? plane[character.Value] : beyond.GetValueOrDefault(character.Value);
        if (found == 0)
        {
            found = Look(character);
            if (character.IsBmp)
                plane[character.Value] = found;
            else
                beyond[character.Value] = found;
        }
        return ((ushort)found, (found >> 16 & 0x7fff) / (float)UnitsPerEm);
    }

    int Look(Rune character)
    {
        if (LeavesNoMark(character))
            return Known | Nothing;
        Span<ushort> letter = [measure.GetGlyph(character.Value)];
        Span<float> width = stackalloc float[1];
        measure.GetGlyphWidths(letter, width, []);
        return Known | (int)MathF.Round(width[0]) << 16 | letter[0];
    }

    static bool LeavesNoMark(Rune character) =>
        character.Value is >= 0xfe00 and <= 0xfe0f
        || Rune.GetUnicodeCategory(character) is UnicodeCategory.Control or UnicodeCategory.Format
            or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator;

    public void Dispose()
    {
        measure.Dispose();
        Typeface.Dispose();
    }
}
