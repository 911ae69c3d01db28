using System.Text.RegularExpressions;

namespace Game.Hall;

/// <summary>Lists the pets of a player, each with what it can do at its level.</summary>
public static partial class PetPage
{
    public static void Show(SceneObject page, IEnumerable<(int Kind, int Level)> pets, bool isInit)
    {
        var known = pets.Where(pet => DataManager.Instance.PetTable.ContainsKey(pet.Kind)).ToArray();
        page.Find<UIScrollControl>("Scroll View")!
            .Open(known.Length, (index, cell) => Fill(cell, known[index].Kind, known[index].Level), isInit);
    }

    static void Fill(SceneObject cell, int kind, int level)
    {
        var pet = DataManager.Instance.PetTable[kind];
        PersonCell.Show(cell, pet.name, $"PetInfo_{kind}", Math.Max(pet.quality + 1, 3), $"Lv.{level}", SkillsAt(kind, level));
    }

    /// <summary>The skill cards of a pet at a level.</summary>
    public static IEnumerable<(int Card, int Level)> SkillsAt(int kind, int level)
    {
        var skills = DataManager.Instance.PetSkillTable.GetValueOrDefault(kind)?.Values
            .Where(row => row.level <= level).MaxBy(row => row.level)?.skillIds ?? "";
        return Pair.Matches(skills).Select(skill => (int.Parse(skill.Groups[1].ValueSpan), int.Parse(skill.Groups[2].ValueSpan)));
    }

    /// <summary>[[301,1],[307,2]]; what isn't a pair of numbers is left out.</summary>
    [GeneratedRegex(@"\[\s*(\d+)\s*,\s*(\d+)")]
    private static partial Regex Pair { get; }
}
