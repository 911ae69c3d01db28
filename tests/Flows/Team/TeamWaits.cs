using Game;

namespace Flows;

/// <summary>Somebody who was invited is ready when the leader's line breaks. Then they aren't any more, and the house knows it.</summary>
public sealed class TeamWaits : Team
{
    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        var hall = player.Server.Hall;
        var team = await hall.Ask(() => hall.Teams.Form(hall.Accounts.FindByAccount("陳伯")!.Id, LocalPlayerData.id));
        PlayerManager.OnInviteInfoReq_1590();
        await player.Until(() => player.Sees($"{Lobby}/Team/Role"), "the leader stands in the lobby");
        await player.Click(StartGame);
        await player.Until(() => player.Read($"{StartGame}/Text") == "取消準備", "the player is ready");
        hall.Post(() => hall.SessionOf(LocalPlayerData.id)!.Send(new PlayerMessage.PlayOnlineResp_1599()));
        await player.Until(() => player.Read($"{StartGame}/Text") == "準備", "nobody is ready for somebody who is away");
        await player.Until(() => team.Ready.Count == 0, "the house knows it");
    }
}
