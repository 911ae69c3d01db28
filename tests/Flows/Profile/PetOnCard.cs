using Game;

namespace Flows;

/// <summary>The cat beside its owner is whole on the card.</summary>
public sealed class PetOnCard : Flow
{
    const string Guest = "銀杏茶客";

    public override async Task Play(Player player)
    {
        await player.StartGame();
        player.Server.Hall.Post(() => player.Server.Hall.Accounts.FindByAccount(Guest)!.Record.PetFightTId = 1);
        await player.LogIn(Guest);
        await player.Wait(1);
        PlayerKit.ShowPersionMessage(LocalPlayerData.id);
        await player.Wait(3);
    }
}
