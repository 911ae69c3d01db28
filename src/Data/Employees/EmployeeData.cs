namespace Game.Data;

/// <summary>An employee.</summary>
public sealed class EmployeeData
{
    public int id;
    public bool isValid;
    public string nameJ = "";
    public string nameF = "";
    public int sex;
    public int quality;
    public int stage;
    public int racialType;
    public int strength;
    public int intelligence;
    public int agile;
    public int vit;
    public int exp;
    public string introduceJ = "";
    public string introduceF = "";
    public string head = "";
    public string card = "";
    public string mode = "";
    public string speciality = "";
    public string effect = "";
    public string story = "";

    public string name => TextLanguage.Choose(nameJ, nameF);
    public string introduce => TextLanguage.Choose(introduceJ, introduceF);
}
