using System.Text.RegularExpressions;

namespace Packer.Sounds;

/// <summary>A line of a recipe that says something, with its place for messages.</summary>
sealed partial record Line(string File, int Number, string Text)
{
    public string[] Words => Text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Reads a file without its comments: a "#" that stands alone, and what follows it.</summary>
    public static Line[] ReadAll(string file) =>
        [.. System.IO.File.ReadLines(file)
            .Select((text, index) => new Line(file, index + 1, Comment().Replace(text, "").Trim()))
            .Where(line => line.Text != "")];

    [GeneratedRegex(@"(^|\s)#(\s.*)?$")]
    private static partial Regex Comment();
}
