using Newtonsoft.Json;

namespace Game.Hall;

/// <summary>Lists the pets of a player, each with what it can do at its level.</summary>
public static class PetPage
{
    public static void Show(SceneObject page, IEnumerable<(int Kind, int Level)> pets, bool isInit)
    {
        var known = pets.Where(pet => DataManager.Instance.PetTable.ContainsKey(pet.Kind)).ToArray();
        page.Find<UIScrollControl>("Scroll View")!.Open(known.Length, (index, cell) => Fill(cell, known[index].Kind, known[index].Level), isInit);
    }

    static void Fill(SceneObject cell, int kind, int level)
    {
        var pet = DataManager.Instance.PetTable[kind];
        PersonCell.Show(cell, pet.name, $"PetInfo_{kind}", Math.Max(pet.quality + 1, 3), $"Lv.{level}", SkillsAt(kind, level));
    }

    /// <summary>The skill cards of a pet at a level.</summary>
    public static IEnumerable<(int Card, int Level)> SkillsAt(int kind, int level)
    {
        var skills = DataManager.Instance.PetSkillTable.GetValueOrDefault(kind)?.Values.Where(row => row.level <= level).MaxBy(row => row.level)?.skillIds ?? "";
        return skills == "" ? [] : JsonConvert.DeserializeObject<int[][]>(skills)!.Where(skill => skill.Length > 1).Select(skill => (skill[0], skill[1]));
    }
}
