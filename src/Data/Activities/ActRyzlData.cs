namespace Game.Data;

/// <summary>A step of the road of honour.</summary>
public sealed class ActRyzlData
{
    public int id;
    public int actTypeId;
    public int honor;
    public string items = "";
    public string honorItems = "";
}
