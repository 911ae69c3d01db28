namespace Flows;

/// <summary>The player is about to give gold for the house.</summary>
public sealed class InvestPut : Invest
{
    public override async Task Play(Player player)
    {
        await Open(player);
        await player.Click($"{Window}/DonateButton");
        await player.Wait(1);
    }
}
