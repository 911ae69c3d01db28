namespace Game.Data;

/// <summary>A question of the player survey.</summary>
public sealed class QuestionNaireData
{
    [Key] public int id;
    public bool isValid;
    /// <summary>Asked always; the others only in the first survey.</summary>
    public bool isPrimary;
    /// <summary>Index of the answer that a content player gives.</summary>
    public int rightkey;
    public string nameJ = "";
    public string nameF = "";
    public string optionJ = "";
    /// <summary>Answers in square brackets, parted by commas.</summary>
    public string optionF = "";

    public string name => TextLanguage.Choose(nameJ, nameF);
    public string option => TextLanguage.Choose(optionJ, optionF);
}
