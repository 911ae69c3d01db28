namespace Game.Hall;

/// <summary>Shows how gifted a pet was born, in a row made from the template of this name.</summary>
public static class PetMarks
{
    public static void Show(SceneObject row, int atk, int agile, int intelligence)
    {
        IL_UIBase.SetImage(row, "Attack/Icon", PetManager.GetAttributeQuality(atk));
        IL_UIBase.SetImage(row, "Agile/Icon", PetManager.GetAttributeQuality(agile));
        IL_UIBase.SetImage(row, "Intelligence/Icon", PetManager.GetAttributeQuality(intelligence));
    }
}
