namespace Game.Data;

/// <summary>What a request about the auction wants.</summary>
public static class AuctionRequest
{
    public const int List = 0, Bid = 1;
}
