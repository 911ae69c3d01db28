using System.Text;

namespace Packer;

/// <summary>
/// Pictures with words painted in them get a second form for whoever reads Simplified: "words/Font_J_shout-1".
/// A list says which words change.
/// </summary>
static class SimplifiedPictures
{
    public const string Start = "words/Font_J_";

    /// <param name="list">Each line: a picture, a tab, and words as "Traditional | Simplified".</param>
    public static IEnumerable<Picture> Read(string list, IReadOnlyDictionary<string, Picture> pictures, FaultList faults)
    {
        if (!File.Exists(list))
            yield break;
        var changed = new Dictionary<Picture, string>();
        foreach (var (index, line) in File.ReadLines(list).Index().Skip(1))
        {
            if (line.Split('\t') is not [var name, var words] || words.Split(" | ") is not [var traditional, var simplified])
            {
                faults.Add(list, index + 1, "a line holds a picture, a tab, and the words as \"Traditional | Simplified\"");
            }
            else if (!pictures.TryGetValue(name, out var picture))
            {
                faults.Add(list, index + 1, $"there is no picture \"{name}\"");
            }
            else if (pictures.Keys.FirstOrDefault(other => other != name && NameOf(other) == NameOf(name)) is { } other)
            {
                faults.Add(list, index + 1, $"in Simplified it would show in place of \"{other}\", too");
            }
            else
            {
                var svg = changed.GetValueOrDefault(picture) ?? Encoding.UTF8.GetString(picture.Svg);
                if (!svg.Contains($">{traditional}<"))
                    faults.Add(list, index + 1, $"\"{name}\" doesn't say {traditional}");
                changed[picture] = svg.Replace($">{traditional}<", $">{simplified}<");
            }
        }

        foreach (var (picture, svg) in changed)
            yield return picture with { Name = Start + NameOf(picture.Name), Svg = Encoding.UTF8.GetBytes(svg) };
    }

    /// <summary>The last part of a path, by which the game asks for the second form.</summary>
    static string NameOf(string path) => path[(path.LastIndexOf('/') + 1)..];
}
