namespace Game.Data;

/// <summary>What giving things away earns.</summary>
public sealed class ActGiveItemAwardData
{
    public int id;
    public int actTypeId;
    public int typeId;
    public int level;
    public int needNum;
    public string items = "";
}
