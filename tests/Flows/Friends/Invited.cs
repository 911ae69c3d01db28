/*
 * Sends invitations from three regulars straight to the player's session and checks which of them
 * open a window. The first is muted and refused, the second is refused without being muted, and
 * the third comes while the second still waits. Ask does the sending, and its order decides which
 * window lies on top.
 */
using Game;
using Ginkgo;

namespace Flows;

/// <summary>
/// Somebody asks whether the player wants to play with them; who refuses and wants to hear no more isn't asked again.
/// Of several each has one question, which waits for its answer.
/// </summary>
public sealed class Invited : Flow
{
    const string Window = "UIBeInvitePlayerToGame(Clone)/Panel";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        var hall = player.Server.Hall;
        var first = hall.Regulars.All[3].Guest.Info;
        var second = hall.Regulars.All[4].Guest.Info;
        var third = hall.Regulars.All[5].Guest.Info;
        Ask(first);
        await player.Click($"{Window}/LimitBtn");
        await player.Click($"{Window}/Item/NoBtn");
        Ask(first);
        // Lets the message arrive first; otherwise the window could be missing just because
        // nothing has come yet.
        await player.CatchUp();
        Expect(!player.Sees(Window), "a muted regular asks in vain");
        Ask(second);
        await player.Until(() => player.Sees(Window), "another one is heard");
        await player.Press(new(Key.Escape));
        await player.Until(() => !player.Sees(Window), "the back key refuses");
        Ask(second);
        await player.Until(() => player.Sees(Window), "who isn't muted may ask again");
        // Counted while the second regular's question is open, so it is already part of the
        // number.
        var windows = ScreenManager.Instance.WindowsCount;
        Ask(third);
        Ask(second);
        Ask(third);
        await player.CatchUp();
        // Of the three new messages one adds a window: the second's question was open already, and
        // the third's repeat adds nothing.
        Expect(ScreenManager.Instance.WindowsCount == windows + 1, "each has one question");
        // Puts away the third's question, which lies on top, and so brings back the second's.
        await player.Press(new(Key.Escape));
        await player.Until(() => player.Read($"{Window}/Item/Name") == second.PlayerName && player.CanClick($"{Window}/Item/YesBtn"),
            "the one before waits for its answer");
        await player.Wait(1);

        void Ask(MsgDataMessage.MsgPlayerInfo regular)
        {
            var id = LocalPlayerData.id;
            // The session is looked up by the player's id, so the player has to be logged in by
            // then.
            hall.Post(() => hall.SessionOf(id)!.Send(new PlayerMessage.BeInvitedMatchingResp_1014
            {
                PlayerId = regular.PlayerId,
                PlayerName = regular.PlayerName,
                PlayerRole = regular.MsgRoleInfo.Id,
                PlayerIoc = regular.Ioc,
                TrophyNum = regular.TotalTrophyNum,
                PlayType = 20,
            }));
        }
    }
}
