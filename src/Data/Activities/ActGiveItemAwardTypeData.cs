namespace Game.Data;

/// <summary>A row of rewards on the festival road, and its price.</summary>
public sealed class ActGiveItemAwardTypeData
{
    /// <summary>The type of the row that is open to everybody.</summary>
    public const int FreeRow = 1;

    [Key] public int id;
    public int actTypeId;
    public int typeId;
    public int jewel;
    [Row(typeof(GoodsData))] public int lbId;
}
