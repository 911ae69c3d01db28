namespace Flows;

/// <summary>The player opens the result of a past game, and its cards.</summary>
public sealed class Record : Records
{
    public override async Task Play(Player player)
    {
        await Open(player);
        await player.Click($"{List}/cell_1");
        await player.Until(() => player.Sees("UIResultNew(Clone)/Panel/FuncRoot/FuncBtn2"), "the result is there");
        await player.Wait(1);
        await player.Click("UIResultNew(Clone)/Panel/FuncRoot/FuncBtn2");
        await player.Until(() => player.Sees("UIPaiJuDetail(Clone)/Panel/PaiJuInfo"), "the cards are there");
        await player.Wait(1);
    }
}
