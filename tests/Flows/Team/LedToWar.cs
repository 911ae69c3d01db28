/*
 * Puts the player into a team that somebody else leads, sends the leader's change of mode from the
 * hall, and follows it to the war page. Nothing is chosen on the player's side.
 */
using Game;
using Game.Fight;
using Ginkgo;

namespace Flows;

/// <summary>Whoever was invited into a team reads what its leader has chosen.</summary>
public sealed class LedToWar : Team
{
    const string War = $"{Lobby}/PlayRightSide/SelectPlay/SelectModel/War";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        var (hall, id) = (player.Server.Hall, LocalPlayerData.id);
        // The leader's id comes first and the guest's second; HearYes passes them the other way
        // round. The client learns of the team only through the request that follows.
        var team = await hall.Ask(() => hall.Teams.Form(hall.Regulars.All[3].Id, id));
        PlayerManager.OnInviteInfoReq_1590();
        await player.Until(() => player.Sees($"{Lobby}/Team/Role"), "the leader stands in the lobby");
        Expect(!player.Sees(War), "a pair plays side by side at first");
        hall.Post(() => hall.SessionOf(id)!.Send(new PlayerMessage.ChangeInvitePlayTypeResp_1594 { PlayType = (int)PlayType.UnionWar }));
        await player.Until(() => player.Sees(War), "the card says where they go");
        await player.Click(StartGame);
        await player.Until(() => player.Sees("UIUnionWar(Clone)/Panel/Pair/Other"), "it leads there");
        Expect(player.Find<Button>("UIUnionWar(Clone)/Panel/StartBtn").Pose == ControlState.Normal, "either of the two may set out");
        await player.Wait(1);
    }
}
