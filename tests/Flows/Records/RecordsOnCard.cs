namespace Flows;

/// <summary>The player's own card shows the same games, and the back key closes it. A game that comes only then stays away.</summary>
public sealed class RecordsOnCard : Records
{
    const int WholeGame = 1402;

    public override async Task Play(Player player)
    {
        await Open(player);
        await player.Click("UIPaiJuRecord(Clone)/Panel/Close");
        Game.Hall.PlayerKit.ShowPersionMessage(Game.LocalPlayerData.id);
        await player.Click("UIPersionSystem(Clone)/Panel/Label/BattleRecord");
        await player.Until(() => player.Sees($"{List}/cell_1"), "the games are there");
        await player.Wait(1);
        var hall = player.Server.Hall;
        await hall.Ask(() => hall.Hold(WholeGame));
        await player.Click($"{List}/cell_1");
        await player.Press(new(Ginkgo.Key.Escape));
        await player.Until(() => !player.Sees("UIPersionSystem(Clone)"), "the card is closed");
        hall.Post(() => hall.LetGo(WholeGame));
        await player.Wait(1);
        Expect(!player.Sees("UIResultNew(Clone)"), "nothing opens over the lobby");
    }
}
