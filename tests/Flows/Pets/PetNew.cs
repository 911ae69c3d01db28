/*
 * Calls ten pets again and again until the reward page appears, and clears each plain list with
 * Receive before the next call.
 */
namespace Flows;

/// <summary>Calls ten pets, and stops where the first fine one is presented.</summary>
public sealed class PetNew : PetSummon
{
    public override async Task Play(Player player)
    {
        await Open(player);
        await TakeFreeCall(player);
        do
        {
            // False in the first round, as TakeFreeCall has already closed its list.
            if (player.Sees($"{New}/Detail/FuncBtns"))
                await Receive(player);
            await player.Click($"{Draws}/TenBtn");
            await player.Click($"{Eggs}/FastBtn");
            await player.Until(() => player.Sees($"{New}/Reward") || player.Sees($"{New}/Detail/FuncBtns"), "the pets are there");
        }
        while (!player.Sees($"{New}/Reward"));
        await player.Wait(2.5f);
    }
}
