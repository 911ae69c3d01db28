using SkiaSharp;
using Svg.Skia.TypefaceProviders;

namespace Packer;

/// <summary>The three faces of the house style, taken from what the machine has installed.</summary>
public sealed class HouseFonts : ITypefaceProvider
{
    static readonly string[] folders = ["/usr/share/fonts/opentype/noto", "/usr/share/fonts/noto-cjk", "/usr/share/fonts/google-noto-cjk"];

    readonly SKTypeface regular = Find("NotoSansCJK-Regular.ttc", "Noto Sans CJK TC", SKFontStyle.Normal);
    readonly SKTypeface bold = Find("NotoSansCJK-Bold.ttc", "Noto Sans CJK TC", SKFontStyle.Bold);
    readonly SKTypeface serif = Find("NotoSerifCJK-Bold.ttc", "Noto Serif CJK TC", SKFontStyle.Bold);

    /// <summary>Tells these faces from those of another machine or another release: pictures with words depend on them.</summary>
    public string Version => string.Join(' ', new[] { regular, bold, serif }.Select(face => $"{face.FamilyName} {face.GetTableData(0x68656164).Length} {face.GlyphCount}"));

    /// <summary>The faces under the names by which the game asks for them.</summary>
    public IReadOnlyList<PackedAsset> Pack() =>
        [.. new[] { ("sans-regular", regular), ("sans-bold", bold), ("serif-bold", serif) }.AsParallel()
            .Select(face => (Name: face.Item1, File: FontFile.Write(face.Item2)))
            // Outlines hardly get shorter, and the first screen waits for them.
            .Select(font => new PackedAsset(AssetKind.Font, font.Name, font.File, font.File.Length))];

    public SKTypeface FromFamilyName(string fontFamily, SKFontStyleWeight fontWeight, SKFontStyleWidth fontWidth, SKFontStyleSlant fontStyle) =>
        fontFamily.Contains("Serif") ? serif : fontWeight >= SKFontStyleWeight.SemiBold ? bold : regular;

    static SKTypeface Find(string file, string family, SKFontStyle style)
    {
        var path = folders.Select(folder => Path.Combine(folder, file)).FirstOrDefault(File.Exists);
        for (var index = 0; path != null && SKTypeface.FromFile(path, index) is { } face; index++)
        {
            if (face.FamilyName == family)
                return face;
            face.Dispose();
        }
        var standIn = SKFontManager.Default.MatchCharacter(family, style, ["zh-Hant"], '銀') ?? SKTypeface.Default;
        Console.WriteLine($"{family} isn't installed: {standIn.FamilyName} takes its place");
        return standIn;
    }
}
