using SkiaSharp;

namespace Ginkgo;

/// <summary>Finds the faces of the house style among the fonts that the machine has.</summary>
public static class SystemFonts
{
    static readonly string[] folders =
    [
        "/usr/share/fonts/opentype/noto", "/usr/share/fonts/noto-cjk", "/usr/share/fonts/google-noto-cjk",
        "/usr/share/fonts/google-noto-sans-cjk-fonts", "/usr/share/fonts/google-noto-serif-cjk-fonts",
    ];

    /// <summary>The Traditional face of a Noto collection, with the Simplified characters too; else the system's Chinese face.</summary>
    public static FontFace Find(bool isSerif, bool isBold)
    {
        var family = isSerif ? "Noto Serif CJK" : "Noto Sans CJK";
        var file = $"{family.Replace(" ", "")}-{(isBold ? "Bold" : "Regular")}.ttc";
        if (folders.Select(folder => Path.Combine(folder, file)).FirstOrDefault(File.Exists) is { } path)
        {
            for (var index = 0; SKTypeface.FromFile(path, index) is { } face; index++)
            {
                if (face.FamilyName == family + " TC")
                    return new(face.FamilyName, face);
                face.Dispose();
            }
        }
        var standIn = SKFontManager.Default
            .MatchCharacter(family + " TC", isBold ? SKFontStyle.Bold : SKFontStyle.Normal, ["zh-Hant"], '銀')
            ?? SKTypeface.Default;
        Log.Warning($"the font {family} isn't installed; {standIn.FamilyName} takes its place");
        return new(standIn.FamilyName, standIn);
    }
}
