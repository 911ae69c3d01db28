using System.Text.Json;

namespace Game.Data;

/// <summary>
/// What a lot of the auction costs after some bids, and what comes back to whoever is overtaken.
/// Client and server count alike.
/// </summary>
public sealed class AuctionPrice(ActivityData settings)
{
    readonly int[] shares = JsonSerializer.Deserialize<int[]>(settings.auctionAdd)!;

    /// <summary>Each bid raises the price by the same share, cut to a whole number.</summary>
    public long After(long first, int bids)
    {
        var price = first;
        for (var i = 0; i < bids; i++)
            price = (long)decimal.Truncate((decimal)(price * (1 + shares[0] / (float)Share.Whole)));
        return price;
    }

    public long Back(long price) => (long)MathF.Floor(price * (1 + shares[1] / (float)Share.Whole));
}
