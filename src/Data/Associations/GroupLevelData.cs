namespace Game.Data;

/// <summary>A level of a chat group.</summary>
public sealed class GroupLevelData
{
    public int id;
    public int exp;
    public int numMin;
    public int numMax;
    public int managerNum;
}
