namespace Game.Data;

/// <summary>A row of rewards on the festival road, and its price.</summary>
public sealed class ActGiveItemAwardTypeData
{
    [Key] public int id;
    public int actTypeId;
    public int typeId;
    public int jewel;
    [Row(typeof(GoodsData))] public int lbId;
}
