namespace Flows;

/// <summary>Blows ten flutes, and watches the eggs burst.</summary>
public sealed class PetEggs : PetSummon
{
    public override async Task Play(Player player)
    {
        await Open(player);
        await TakeFreeCall(player);
        await player.Click($"{Draws}/TenBtn");
        await player.Until(() => player.Sees(Eggs), "eggs drop into the loft");
        await player.Wait(3.6f);
    }
}
