namespace Flows;

/// <summary>Looks at the list of ten pets, with what ten more would take.</summary>
public sealed class PetTen : PetSummon
{
    public override async Task Play(Player player)
    {
        await Open(player);
        await TakeFreeCall(player);
        await player.Click($"{Draws}/TenBtn");
        await player.Click($"{Eggs}/FastBtn");
        await player.Until(() =>
        {
            if (player.CanClick($"{New}/Reward/Close"))
                player.Find<Ginkgo.Button>($"{New}/Reward/Close").Click();
            return player.CanClick($"{New}/Detail/FuncBtns/OnceAgain");
        }, "all ten are there");
        await player.Wait(1);
    }
}
