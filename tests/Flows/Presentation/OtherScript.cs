using Game;
using Game.Data;
using Ginkgo;
using Practice.Files;

namespace Flows;

/// <summary>Knows both scripts, and finds words on the screen that stay Traditional, though the player reads Simplified.</summary>
static class OtherScript
{
    /// <summary>The Simplified form of each character that only Traditional texts have.</summary>
    static readonly Lazy<Dictionary<char, char>> characters = new(FindCharacters);

    /// <summary>The names of regulars and accounts, which are the same in both scripts.</summary>
    static readonly Lazy<string[]> names = new(() =>
    [
        .. new GameTables(Folders.Packed).Read<RobotNameData>().Select(name => name.surname + name.name),
        "銀杏茶客", "灣仔小茶", LocalPlayerData.player is { Name: not "" } player ? player.Name : "銀杏茶客",
    ]);

    public static IEnumerable<string> Seen() =>
        from root in Scene.Current.Roots
        from text in root.GetComponentsBelow<Text>()
        let words = names.Value.Aggregate(text.PlainContent, (words, name) => words.Replace(name, ""))
        where words.Any(characters.Value.ContainsKey)
        select $"{text.SceneObject.Path} says {text.PlainContent}";

    public static string ToSimplified(string words) => string.Concat(words.Select(sign => characters.Value.GetValueOrDefault(sign, sign)));

    /// <summary>The string table holds both forms of all that the game says.</summary>
    static Dictionary<char, char> FindCharacters()
    {
        var rows = DataManager.Instance.StringTable.Values;
        var simplified = rows.SelectMany(row => row.china1).ToHashSet();
        return rows.Where(row => row.china1.Length == row.china2.Length)
            .SelectMany(row => row.china2.Zip(row.china1))
            .Where(pair => pair.First != pair.Second && !simplified.Contains(pair.First))
            .DistinctBy(pair => pair.First)
            .ToDictionary(pair => pair.First, pair => pair.Second);
    }
}
