namespace Flows;

/// <summary>The player opens the result of a past game, the card of somebody who was there, and the cards of the game.</summary>
public sealed class Record : Records
{
    public override async Task Play(Player player)
    {
        await Open(player);
        await player.Click($"{List}/cell_1");
        await player.Until(() => player.Sees("UIResultNew(Clone)/Panel/FuncRoot/FuncBtn2"), "the result is there");
        await player.Wait(1);
        await player.Click("UIResultNew(Clone)/Panel/Other/0/Name");
        await player.Until(() => player.Read("UIPersionSystem(Clone)/Panel/Page/Detail/PlayerInfo/Name/msg")
            == player.Read("UIResultNew(Clone)/Panel/Other/0/Name"),
            "the opponent's card has come");
        await player.Click("UIPersionSystem(Clone)/Panel/Close");
        await player.Click("UIResultNew(Clone)/Panel/FuncRoot/FuncBtn2");
        await player.Until(() => player.Sees("UIPaiJuDetail(Clone)/Panel/PaiJuInfo"), "the cards are there");
        await player.Wait(1);
    }
}
