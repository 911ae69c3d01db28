namespace Flows;

/// <summary>The player's own card shows the same games.</summary>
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
    }
}
