namespace Game.Hall;

/// <summary>Shows the pets that have just come.</summary>
public static class PetReveal
{
    public static void Show(IReadOnlyList<PetMessage.MsgPet> pets) =>
        PWTool.ShowAwards(pets.Select(pet => Tool.GetAwardData(ItemType.DATA_JSON_TYPE_PET_ID, pet.TId, 1, pet.Level, 0)));
}
