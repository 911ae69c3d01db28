/*
 * Walks through the friends' window: the card of a friend, two presses on the follow button, the
 * menu and the back key, then a whisper from somebody else. The friend chosen at the start stays
 * the same throughout, and OpenMenu uses it both times.
 */
using Game;
using Ginkgo;

namespace Flows;

/// <summary>Looks who is in the house, opens the menu of a friend, and sees who writes meanwhile.</summary>
public sealed class Friends : SocialFlow
{
    const string Window = "ViewFriend/UIFriendSystem(Clone)";
    const string Rows = $"{Window}/Page/Friend/Players/Viewport/Content", Menu = $"{Window}/HeadButton/Btn/Private";

    public override async Task Play(Player player)
    {
        await Enter(player);
        await player.Click($"{Lobby}/SocialContact");
        await player.Click("UISocialSystem(Clone)/Cards/Friends");
        var friend = FriendManager.GetFriends().Last(friend => friend.FriendOnline).FriendId;
        await player.Click($"{Rows}/{friend}");
        await player.Until(() => player.Sees($"{Window}/Panel/Page/Detail"), "the card is there");
        // Taken before the two presses, which have to cancel each other out and leave as many
        // friends as before.
        var all = FriendManager.GetFriends().Length;
        await player.ClickTwice($"{Window}/Panel/PlayerInfo/OtherMsg/Btns/Focus", .9f);
        await player.Until(() => FriendManager.GetFriends().Length == all, "both presses were for the same friend");
        await OpenMenu();
        await player.Press(new(Key.Escape));
        await player.Until(() => !player.Sees(Menu), "the back key puts it away");
        // One press of the back key may close the menu, but not the window beneath it.
        Expect(player.Sees(Window), "and nothing else");
        var hall = player.Server.Hall;
        // It has to be somebody else, whose row isn't the chosen one, so that the unread mark can
        // show there. The list needs two friends for this.
        var other = FriendManager.GetFriends().First(other => other.FriendId != friend).FriendId;
        hall.Post(() => hall.Talk.Whisper(
            hall.People.Find(other)!,
            hall.People.Describe(hall.LoggedInSessions.Single().Player!),
            "過來坐？"));
        await player.Until(() => player.Sees($"{Rows}/{other}/Unread"), "another friend has written");
        await OpenMenu();
        await player.Wait(1);

        async Task OpenMenu()
        {
            await player.Click($"{Rows}/{friend}");
            await player.Until(() => player.Sees(Menu), "the menu is open");
        }
    }
}
