namespace Ginkgo;

/// <summary>A family of letters in the cuts that the house style knows: regular and bold.</summary>
public sealed class Font(string name, FontFace regular, FontFace bold) : IAsset
{
    static readonly Lazy<Font> sans = new(() => new("sans", Face("sans-regular"), Face("sans-bold")));
    static readonly Lazy<Font> serif = new(() => new("serif", Face("serif-bold"), Face("serif-bold")));

    /// <summary>For everything that is read.</summary>
    public static Font Sans => sans.Value;

    /// <summary>Speaks for the house: titles, buttons, big numbers. There is only a bold cut.</summary>
    public static Font Serif => serif.Value;

    public string Name => name;
    public FontFace Regular => regular;
    public FontFace Bold => bold;

    /// <summary>The font of this name; the sans for names that nobody knows.</summary>
    public static Font Find(string name) => name == "serif" ? Serif : Sans;

    static FontFace Face(string name) =>
        ArchiveTable.Find<FontFace>(name) ?? SystemFonts.Find(isSerif: name.StartsWith("serif"), isBold: name.EndsWith("bold"));
}
