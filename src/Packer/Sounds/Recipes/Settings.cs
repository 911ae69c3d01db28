namespace Packer.Sounds;

/// <summary>Pairs of word and value, as recipes have them: "decay 2.5 pan -.2". Later pairs win, and all win over those below.</summary>
sealed class Settings(Settings? below = null)
{
    /// <summary>All words that a recipe may use: a misspelt one is a fault, not a setting that does nothing.</summary>
    static readonly Dictionary<string, Func<string, object>> readers = new(
    [
        .. Words(text => ReadNumber(text) is > 0 and var number ? number : throw new FormatException($"'{text}' is too small"),
            "tempo meter"),
        .. Words(text => ReadNumber(text),
            "swing breath human loud room size tail length top low", // of a recipe
            "vol pan spread octave late sway swayrate thin dull len gap hit", // of a part
            "decay shine place tone nail beat ring damp shake shakerate wood", // strings
            "rise fall air warm", // flutes
            "mallet soft bend bendtime tick ticktone ticktime keep", // what is struck
            "bark tine", // electric piano
            "apart slope", // reeds
            "from to q hold grain curve dark"), // moving air
        .. Words(ReadTable, "modes body bell"),
        .. Words(text => ReadYes(text), "loop scoop"),
        .. Words(text => text is "yes" or "no" ? ReadYes(text) : ReadNumber(text), "roll"),
        .. Words(text => Note.ReadPitch(text), "note"),
        .. Words(text => Note.ReadPitch(text + "4"), "key"),
    ]);

    readonly Dictionary<string, object> values = [];

    public bool Has(string word) => values.ContainsKey(word) || below?.Has(word) == true;

    public double Number(string word, double otherwise) => Value(word) is double number ? number : otherwise;

    public bool IsOn(string word) => Value(word) is true;

    /// <summary>Rows are parted by commas, their numbers by colons: "1:1:.8,2.76:.4:.3".</summary>
    public double[][] Table(string word) => Value(word) as double[][] ?? [];

    public void Read(ReadOnlySpan<string> words)
    {
        if (words.Length % 2 != 0)
            throw new FormatException($"'{words[^1]}' stands alone: settings are pairs of a word and a value");
        for (var i = 0; i < words.Length; i += 2)
        {
            if (!readers.TryGetValue(words[i], out var read))
                throw new FormatException($"nobody knows the word '{words[i]}'");
            values[words[i]] = read(words[i + 1]);
        }
    }

    /// <summary>Reads plain numbers, "40ms" and "2%".</summary>
    public static double ReadNumber(string text)
    {
        var (digits, factor) = text switch
        {
            _ when text.EndsWith("ms") => (text[..^2], 0.001),
            _ when text.EndsWith('%') => (text[..^1], 0.01),
            _ => (text, 1.0),
        };
        return double.TryParse(digits, out var number)
            ? number * factor
            : throw new FormatException($"'{text}' is not a number");
    }

    object? Value(string word) => values.TryGetValue(word, out var value) ? value : below?.Value(word);

    static double[][] ReadTable(string text) => [.. text.Split(',').Select(row => row.Split(':').Select(ReadNumber).ToArray())];

    static bool ReadYes(string text) =>
        text is "yes" or "no" ? text == "yes" : throw new FormatException($"'{text}' is neither yes nor no");

    static IEnumerable<KeyValuePair<string, Func<string, object>>> Words(Func<string, object> read, params string[] lists) =>
        lists.SelectMany(list => list.Split(' ')).Select(word => KeyValuePair.Create(word, read));
}
