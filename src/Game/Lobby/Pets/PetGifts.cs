using Game.Data;

namespace Game.Hall;

/// <summary>Shows as seals what a kind of pet is born with.</summary>
public static class PetGifts
{
    /// <param name="row">Holds "Attack", "Quick" and "Knowledge", each with its picture "Value".</param>
    public static void Show(SceneObject row, PetData pet)
    {
        foreach (var (name, range) in new[] { ("Attack", pet.atk), ("Quick", pet.agile), ("Knowledge", pet.intelligence) })
            row.SetImage($"{name}/Value", PetManager.GetAttributeQuality(NumberList.Read(range).ElementAtOrDefault(1)));
    }
}
