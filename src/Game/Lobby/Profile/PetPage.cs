using Newtonsoft.Json;

namespace Game.Hall;

/// <summary>Lists the pets of a player, each with what it can do at its level.</summary>
public static class PetPage
{
    public static void Show(SceneObject page, IReadOnlyList<(int Kind, int Level)> pets, bool isInit) =>
        page.Find<UIScrollControl>("Scroll View")!.Open(pets.Count, (index, cell) => Fill(cell, pets[index].Kind, pets[index].Level), isInit);

    static void Fill(SceneObject cell, int kind, int level)
    {
        if (!DataManager.Instance.PetTable.TryGetValue(kind, out var pet))
            return;
        PersonCell.Show(cell, pet.name, $"PetInfo_{kind}", Math.Max(pet.quality + 1, 3), $"Lv.{level}", SkillsAt(kind, level));
    }

    /// <summary>The skill cards of a pet at a level.</summary>
    public static IEnumerable<(int Card, int Level)> SkillsAt(int kind, int level)
    {
        var skills = DataManager.Instance.PetSkillTable.GetValueOrDefault(kind)?.Values.LastOrDefault(row => row.level <= level)?.skillIds ?? "";
        return skills == "" ? [] : JsonConvert.DeserializeObject<int[][]>(skills)!.Select(skill => (skill[0], skill[1]));
    }
}
