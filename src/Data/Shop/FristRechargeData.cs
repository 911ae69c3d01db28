namespace Game.Data;

/// <summary>What the first payment brings; the table has one row.</summary>
public sealed class FristRechargeData
{
    public long money;
    public long jewel;
    [Rewards] public string itemJson = "";
    [Row(typeof(RoleData))] public int roleId;
    public long minBuyJewel;
}
