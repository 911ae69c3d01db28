using Game;
using Game.Data;
using Ginkgo;
using Practice.Files;

namespace Flows;

/// <summary>Finds words on the screen that stay Traditional, though the player reads Simplified.</summary>
static class OtherScript
{
    static readonly Lazy<HashSet<char>> traditional = new(FindCharacters);

    /// <summary>Regulars and accounts are called what they are called.</summary>
    static readonly Lazy<string[]> names = new(() =>
        [.. new GameTables(Folders.Packed).Read<RobotNameData>().Select(name => name.surname + name.name), "銀杏茶客", "灣仔小茶", LocalPlayerData.player?.Name ?? "銀杏茶客"]);

    public static IEnumerable<string> Seen() =>
        from root in Scene.Current.Roots
        from text in root.GetComponentsBelow<Text>()
        let words = names.Value.Aggregate(text.PlainContent, (words, name) => words.Replace(name, ""))
        where words.Any(traditional.Value.Contains)
        select $"{text.SceneObject.Path} says {text.PlainContent}";

    /// <summary>The string table holds both forms of all that the game says.</summary>
    static HashSet<char> FindCharacters()
    {
        var rows = DataManager.Instance.StringTable.Values;
        var simplified = rows.SelectMany(row => row.china1).ToHashSet();
        return [.. rows.Where(row => row.china1.Length == row.china2.Length)
            .SelectMany(row => row.china2.Where((sign, place) => sign != row.china1[place] && !simplified.Contains(sign)))];
    }
}
