using System.Collections.Concurrent;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Packer.Figures;

/// <summary>The sources from which this program was built, as far as they make figures: whoever changes them gets new shapes from the cache.</summary>
static partial class MakerSources
{
    static readonly Assembly program = typeof(MakerSources).Assembly;

    static readonly ILookup<string, (string Name, string Text)> folders =
        program.GetManifestResourceNames().Order(StringComparer.Ordinal).ToLookup(name => Path.GetDirectoryName(name)!, name => (name, Read(name)));

    static readonly ConcurrentDictionary<string, string> hashes = new();

    /// <summary>A hash of the sources in a folder, in those that it uses, and beside them all.</summary>
    public static string Hash(string folder) => hashes.GetOrAdd(folder, static folder =>
    {
        List<string> used = ["", "Output", folder];
        // The list grows while it is read.
        for (var i = 1; i < used.Count; i++)
            used.AddRange(folders[used[i]].SelectMany(source => Use().Matches(source.Text)).Select(use => use.Groups[1].Value).Distinct().Except(used).ToArray());
        return Cache.Key(used.Distinct().Order(StringComparer.Ordinal).SelectMany(name => folders[name]).SelectMany(source => (object[])[source.Name, source.Text]));
    });

    static string Read(string name)
    {
        using var reader = new StreamReader(program.GetManifestResourceStream(name)!);
        return reader.ReadToEnd();
    }

    [GeneratedRegex(@"^using (?:static )?Packer\.Figures\.(\w+)", RegexOptions.Multiline)]
    private static partial Regex Use();
}
