namespace Game.Data;

/// <summary>What a rain of red packets brings.</summary>
public sealed class ActRedBagData
{
    public int id;
    public int actTypeId;
    public string condition = "";
    public string items = "";
}
