namespace Flows;

/// <summary>The player is about to give gold for the house: what they type takes the place of the sum that stands there.</summary>
public sealed class InvestPut : Invest
{
    public override async Task Play(Player player)
    {
        await Open(player);
        await player.Click($"{Window}/DonateButton");
        await player.Click($"{Window}/InvestEditor/InputField");
        await player.Type("6000");
        Expect(player.Read($"{Window}/InvestEditor/InputField/Area/Text") == "6000", "the sum is the player's own");
        await player.Wait(1);
    }
}
