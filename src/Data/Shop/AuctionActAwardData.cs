namespace Game.Data;

/// <summary>A lot of the auction.</summary>
public sealed class AuctionActAwardData
{
    [Key] public int id;
    [Rewards] public string item = "";
    /// <summary>The first bid.</summary>
    [Rewards(Gives = false)] public string cost = "";
    public int isLottery;
}
