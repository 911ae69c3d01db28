namespace Game.Data;

/// <summary>What a returning player finds.</summary>
public sealed class ActZhylData
{
    public int id;
    public int actTypeId;
    public int num;
    public string items = "";
}
