namespace Flows;

/// <summary>Takes the free draw, then ten at once, and opens the case.</summary>
public sealed class SummonTen : Summon
{
    public override async Task Play(Player player)
    {
        await Open(player);
        await player.Click($"{Draws}/FreeBtn");
        await player.Until(() => player.Sees($"{Page}/Room/SummonRoom(Clone)/jiantou"), "the card is in the case");
        await player.Click($"{Page}/CheckArea");
        await player.Click($"{Page}/After/FlyBtn");
        await player.Click($"{Draws}/TenBtn");
        await player.Until(() => player.Sees($"{Page}/Room/SummonRoom(Clone)/jiantou"), "ten cards are in the case");
        await player.Wait(1);
        await player.Click($"{Page}/CheckArea");
        await player.Until(() => player.Sees($"{Page}/After/TenBtn"), "all cards have turned");
        await player.Wait(.5f);
    }
}
