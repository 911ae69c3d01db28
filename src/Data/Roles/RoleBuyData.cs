namespace Game.Data;

/// <summary>A way to buy a role for some days or for good.</summary>
public sealed class RoleBuyData
{
    public int roleId;
    public int day;
    [Price] public string buyWay = "";

    public int buyType => Reward.First(buyWay).Type;
    public long buyNumber => Reward.First(buyWay).Num;
}
