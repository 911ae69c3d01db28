/*
 * Pairs the player with a regular, and lends the ways of doing so to the other team flows.
 * FindPartner sends real invitations and depends on who agrees, while HearYes forms the team in
 * the hall at once. Play uses the first, then checks the lobby's texts and the partner's name.
 */
using Game;
using static Game.Data.Gender;

namespace Flows;

/// <summary>A regular joins the player in the lobby.</summary>
public class Team : Flow
{
    protected const string Lobby = "UIMainInterface(Clone)", StartGame = $"{Lobby}/PlayRightSide/SelectPlay/StartGame";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        await FindPartner(player);
        Expect(player.Says($"{StartGame}/Text", "準備")
            && player.Says($"{Lobby}/PlayRightSide/SelectPlay/SelectModel/Name", "雙人組隊"),
            "a pair plays what pairs play");
        // Only the client hears this name, the hall's record stays as it is. When the client asks
        // about the partner again, the true name returns, which the second wait below looks for.
        MessageManager.Instance.AddMessage(ProtobuffMerge.GetBytes(new PlayerMessage.GetOhterPlayerInfoResp_1010
        {
            MsgOhterPlayer = new() { Id = PlayerManager.PartnerId, Name = "阿杏", CreateRoleId = Man },
        }));
        await player.Until(() => player.Read($"{Lobby}/Team/Role/Mask/Name") == "阿杏", "a partner may take another name");
        await player.Until(() => player.Read($"{Lobby}/Team/Role/Mask/Name") != "阿杏", "and is looked at again");
        await player.Wait(2);
    }

    /// <summary>Asks regulars until one of them agrees.</summary>
    protected static async Task FindPartner(Player player)
    {
        var hall = player.Server.Hall;
        // Asks at most eight who are in the house now. ToArray settles the list before the first
        // wait, as people may come and go during the loop.
        foreach (var regular in hall.Regulars.All.Where(regular => hall.Diary.IsIn(regular, hall.Clock.GetUtcNow())).Take(8).ToArray())
        {
            if (PlayerManager.HasPartner)
                break;
            NetControl.Request(new PlayerMessage.InviteFriendsMatchingReq_1013 { PlayerId = regular.Id, PlayType = 1 });
            // Time for an answer, before the next one is asked or the loop stops.
            await player.Wait(5);
        }
        await player.Until(() => player.Sees($"{Lobby}/Team/Role"), "the partner stands in the lobby");
    }

    /// <summary>Lets a regular say yes, wherever the player is.</summary>
    protected static async Task HearYes(Player player)
    {
        var hall = player.Server.Hall;
        // Awaited, so that the team exists before the client asks for it.
        await hall.Ask(() => hall.Teams.Form(LocalPlayerData.id, hall.Regulars.All[3].Id));
        PlayerManager.OnInviteInfoReq_1590();
        await player.Until(() => PlayerManager.HasPartner, "there is a partner");
    }
}
