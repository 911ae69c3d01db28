namespace Game.Data;

/// <summary>From which table something is sold; both number their rows from 1.</summary>
public enum WareType
{
    /// <summary>Also what stands in orders and deliveries from before there were packs.</summary>
    Goods = 1,

    Pack = 2,
}
