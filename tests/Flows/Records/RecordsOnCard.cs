namespace Flows;

/// <summary>The player's own card shows the same games, and the back key closes it.</summary>
public sealed class RecordsOnCard : Records
{
    public override async Task Play(Player player)
    {
        await Open(player);
        await player.Click("UIPaiJuRecord(Clone)/Panel/Close");
        Game.Hall.PlayerKit.ShowPersionMessage(Game.LocalPlayerData.id);
        await player.Click("UIPersionSystem(Clone)/Panel/Label/BattleRecord");
        await player.Until(() => player.Sees($"{List}/cell_1"), "the games are there");
        await player.Wait(1);
        await player.Press(new(Ginkgo.Key.Escape));
        await player.Until(() => !player.Sees("UIPersionSystem(Clone)"), "the card is closed");
    }
}
