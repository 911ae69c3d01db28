namespace Game.Data;

/// <summary>What draws from a machine take: tickets of the first kind, then of the second, and money for each that is missing.</summary>
/// <remarks>The game's buttons and the server both ask here, so that nobody pays anything but what was shown.</remarks>
public static class DrawPrice
{
    const int TicketsForTen = 10, TicketsForFirstTen = 9;

    /// <summary>How many tickets ten draws take; the first ten of a day are cheaper.</summary>
    public static int TicketsFor(bool isTen, bool isFirstTen) => !isTen ? 1 : isFirstTen ? TicketsForFirstTen : TicketsForTen;

    /// <param name="tickets">See <see cref="TicketsFor"/>.</param>
    /// <param name="held">Tells how many of a thing the player has.</param>
    public static IReadOnlyList<Reward> Of(TwistedEggData machine, int tickets, Func<int, long> held)
    {
        var price = new List<Reward>();
        foreach (var ticket in NumberList.Read(machine.payItemId))
        {
            var taken = (int)Math.Min(tickets, held(ticket));
            if (taken > 0)
                price.Add(Reward.Item(ticket, taken));
            tickets -= taken;
        }
        if (tickets > 0)
            price.Add(Reward.First(machine.payWay) with { Num = machine.payNumber * tickets });
        return price;
    }
}
