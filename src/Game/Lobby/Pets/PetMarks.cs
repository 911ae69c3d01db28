namespace Game.Hall;

/// <summary>Shows how gifted a pet was born, in a row made from the template of this name.</summary>
public static class PetMarks
{
    public static void Show(SceneObject row, int atk, int agile, int intelligence)
    {
        row.SetImage("Attack/Icon", PetManager.GetAttributeQuality(atk));
        row.SetImage("Agile/Icon", PetManager.GetAttributeQuality(agile));
        row.SetImage("Intelligence/Icon", PetManager.GetAttributeQuality(intelligence));
    }
}
