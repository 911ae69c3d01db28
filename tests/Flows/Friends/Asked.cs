using Game.Fight;

namespace Flows;

/// <summary>After a quiet while in the lobby a regular asks by himself; the player says yes, and both sit down at one table.</summary>
public sealed class Asked : Flow
{
    const string Lobby = "UIMainInterface(Clone)";

    public override async Task Play(Player player)
    {
        await player.StartGame();
        var hall = player.Server.Hall;
        hall.Post(() => hall.Accounts.FindByAccount("銀杏茶客")!.Record.SumJuNum = 1);
        await player.LogIn("銀杏茶客");
        await player.Until(() => player.Sees("UIBeInvitePlayerToGame(Clone)"), "a regular asks", 400);
        await player.Click("UIBeInvitePlayerToGame(Clone)/Panel/Item/YesBtn");
        await player.Until(() => player.Sees($"{Lobby}/Team/Role"), "he stands in the lobby");
        var partner = PlayerManager.PartnerId;
        await player.Click($"{Lobby}/PlayRightSide/SelectPlay/StartGame");
        await player.Until(() => player.Sees("UIFight(Clone)"), "the card table is there");
        Expect(FightManager.Instance.localPlayerInfo!.OtherMsgPlayerInfo.Any(other => other.PlayerId == partner), "he sits there, too");
    }
}
