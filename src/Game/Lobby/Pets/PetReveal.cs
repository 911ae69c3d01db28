namespace Game.Hall;

/// <summary>Shows the pets that have just come: out of eggs when somebody waits for them at the summons, else in the plain list.</summary>
public static class PetReveal
{
    public static void Show(IReadOnlyList<PetMessage.MsgPet> pets)
    {
        if (pets.Count == 0)
            return;
        if (ViewPetSummonPanel.instance is not { IsSuming: true })
            ScreenManager.Instance.CreateMenu<ViewPetGetPanel>(UIPath.UI_PetGet)?.ShowPanel(pets, null, showOnce: false, 0, isFirst: true);
        else if (pets.Count == 1)
            ScreenManager.Instance.CreateMenu<ViewPetTenGetPanel>(UIPath.UI_PetTenGet)?.ShowOneGet(pets);
        else
            ScreenManager.Instance.CreateMenu<ViewPetTenGetPanel>(UIPath.UI_PetTenGet)?.ShowTenGet(pets);
    }
}
