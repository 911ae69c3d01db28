using SkiaSharp;
using Svg.Skia.TypefaceProviders;

namespace Packer;

/// <summary>The three faces of the house style, taken from what the machine has installed.</summary>
public sealed class HouseFonts : ITypefaceProvider
{
    /// <summary>
    /// On Linux every distribution has a folder of its own for fonts somewhere below the first one;
    /// the others are for whoever installs them by hand.
    /// </summary>
    static readonly string[] folders =
    [
        "/usr/share/fonts",
        "/usr/local/share/fonts",
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "fonts"),
    ];

    const string Regular = "NotoSansCJK-Regular.ttc", Bold = "NotoSansCJK-Bold.ttc", Serif = "NotoSerifCJK-Bold.ttc";

    readonly SKTypeface regular = Open(Regular);
    readonly SKTypeface bold = Open(Bold);
    readonly SKTypeface serif = Open(Serif);

    /// <summary>The first file that the machine lacks; null if all are there.</summary>
    public static string? Missing => new[] { Regular, Bold, Serif }.FirstOrDefault(file => Find(file) == null);

    /// <summary>Tells these faces from those of another machine or another release: pictures with words depend on them.</summary>
    public string Version => string.Join(' ', new[] { regular, bold, serif }
        .Select(face => $"{face.FamilyName} {face.GetTableData(0x68656164).Length} {face.GlyphCount}"));

    /// <summary>The faces under the names by which the game asks for them.</summary>
    public IReadOnlyList<PackedAsset> Pack() =>
        [.. new[] { ("sans-regular", regular), ("sans-bold", bold), ("serif-bold", serif) }.AsParallel()
            .Select(face => (Name: face.Item1, File: FontFile.Write(face.Item2)))
            // Outlines hardly get shorter, and the first screen waits for them.
            .Select(font => new PackedAsset(AssetKind.Font, font.Name, font.File, font.File.Length))];

    public SKTypeface FromFamilyName(
        string fontFamily, SKFontStyleWeight fontWeight, SKFontStyleWidth fontWidth, SKFontStyleSlant fontStyle) =>
        fontFamily.Contains("Serif") ? serif : fontWeight >= SKFontStyleWeight.SemiBold ? bold : regular;

    static SKTypeface Open(string file) => Find(file) ?? throw new FileNotFoundException($"{file} isn't installed");

    static SKTypeface? Find(string file)
    {
        var family = file == Serif ? "Noto Serif CJK TC" : "Noto Sans CJK TC";
        var style = file == Regular ? SKFontStyle.Normal : SKFontStyle.Bold;
        return OperatingSystem.IsLinux() ? FindFile(file, family) : Ask(family, style);
    }

    static SKTypeface? FindFile(string file, string family)
    {
        var path = folders.Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, file, new EnumerationOptions { RecurseSubdirectories = true }))
            .FirstOrDefault();
        for (var index = 0; path != null && SKTypeface.FromFile(path, index) is { } face; index++)
        {
            if (face.FamilyName == family)
                return face;
            face.Dispose();
        }
        return null;
    }

    /// <summary>
    /// Other systems keep fonts in several places and know them by name.
    /// Where one is missing they may give its nearest kin.
    /// </summary>
    static SKTypeface? Ask(string family, SKFontStyle style) =>
        SKFontManager.Default.MatchFamily(family, style) is { } face && face.FamilyName == family && face.FontWeight == style.Weight
            ? face
            : null;
}
