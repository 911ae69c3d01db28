namespace Game.Data;

/// <summary>A reward of the festival road.</summary>
public sealed class ActGiveItemAwardData
{
    [Key] public int id;
    public int actTypeId;
    public int typeId;
    public int level;
    /// <summary>How many things lead from this level to the next.</summary>
    public int needNum;
    [Rewards] public string items = "";
}
