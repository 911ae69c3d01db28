namespace Game.Data;

/// <summary>An animal of the yard.</summary>
public sealed class PetData
{
    [Key, Sprite("PetInfo_{0}")] public int id;
    public string nameJ = "";
    public string nameF = "";
    public int quality;
    /// <summary>What it can be born with: "[80,120]". Scrolls and album show the best.</summary>
    [Json] public string atk = "";
    public string def = "";
    [Json] public string agile = "";
    [Json] public string intelligence = "";
    /// <summary>Its figure's template; without one it has no figure.</summary>
    [Model] public string model = "";
    public string rareJ = "";
    public string rareF = "";
    public string descJ = "";
    public string descF = "";
    [Sprite] public string icon = "";
    /// <summary>Place beside its owner: "[x,y,z]".</summary>
    [Json] public string pos = "";
    public int scale;
    /// <summary>The node of its owner that carries it.</summary>
    public string path = "";
    /// <summary>Place at the card table.</summary>
    [Json] public string paijuPos = "";
    /// <summary>Seconds that it rests between two flights.</summary>
    public string skillAnim = "";

    public string name => TextLanguage.Choose(nameJ, nameF);
    public string rare => TextLanguage.Choose(rareJ, rareF);
    public string desc => TextLanguage.Choose(descJ, descF);
}
