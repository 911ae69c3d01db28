namespace Game.Data;

/// <summary>Two packs that are sold together.</summary>
public sealed class ActLglbData
{
    [Key] public int id;
    public int actTypeId;
    [Row(typeof(GoodsData))] public int lbId;
    /// <summary>What the content is worth, in hundredths of the price.</summary>
    public int lbGift;
    [Row(typeof(GoodsData))] public int lb2Id;
    public int lb2Gift;
}
