using System.Security;
using System.Text;

namespace Packer;

/// <summary>Pictures that show words: a list says each in both scripts, and a drawing with {words} in it says how they look.</summary>
/// <remarks>Code exchanges "Font_F_…", which is Traditional, and "Font_J_…" when the player changes the script.</remarks>
static class WordPictures
{
    public static IEnumerable<Picture> Read(string folder, FaultList faults)
    {
        var list = Path.Combine(folder, "words.tsv");
        if (!File.Exists(list))
            yield break;
        foreach (var (index, line) in File.ReadLines(list).Index().Skip(1))
        {
            if (line.Split('\t') is not [var name, var look, var words] || words.Split(" | ") is not [var traditional, var simplified])
            {
                faults.Add(list, index + 1, "a line holds a name, a tab, a look, a tab, and the words as \"Traditional | Simplified\"");
                continue;
            }
            var file = Path.Combine(folder, look + ".svg");
            if (!File.Exists(file))
            {
                faults.Add(list, index + 1, $"there is no look \"{look}\"");
                continue;
            }

            foreach (var (script, shown) in new[] { ("F", traditional), ("J", simplified) })
            {
                var svg = File.ReadAllText(file).Replace("{words}", SecurityElement.Escape(shown));
                if (Picture.Read($"words/Font_{script}_{name}", file, Encoding.UTF8.GetBytes(svg), faults) is { } picture)
                    yield return picture;
            }
        }
    }
}
