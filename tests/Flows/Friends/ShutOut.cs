/*
 * Lets a friend speak in the open talk, shuts them out, lets them speak again and checks that
 * neither the lobby's ticker nor the talk shows them. Say makes the friend speak on the server,
 * and Shows searches a part of the screen for their name. The first words have to be seen before,
 * or their absence later would prove nothing.
 */
using Game.Data;
using Ginkgo;

namespace Flows;

/// <summary>Shuts out a friend, whose words are gone from then on, the earlier ones too.</summary>
public sealed class ShutOut : SocialFlow
{
    const string Ticker = $"{Lobby}/BaseButton/ChatRoom", Window = "ViewFriend/UIFriendSystem(Clone)";
    const string Rows = $"{Window}/Page/Friend/Players/Viewport/Content";
    const string Followers = $"{Window}/Panel/PlayerInfo/OtherMsg/Info/Focus/Text";
    const string World = "ViewChat/UIChatSystem(Clone)/Panel/Page/World/Window/Scroll View/Viewport/Content";

    public override async Task Play(Player player)
    {
        await Enter(player);
        var hall = player.Server.Hall;
        var friend = FriendManager.GetFriends().First(friend => friend.FriendOnline);
        Say("聽見嗎？");
        await player.Until(() => Shows(Ticker), "the friend is heard");
        await player.Click($"{Lobby}/SocialContact");
        await player.Click("UISocialSystem(Clone)/Cards/Friends");
        await player.Click($"{Rows}/{friend.FriendId}");
        await player.Until(() => player.Sees($"{Window}/HeadButton/Btn/PB"), "the menu is open");
        // The number of followers stands on the card, and int.Parse would throw on a text that
        // isn't filled in yet.
        await player.Until(() => player.Sees(Followers), "the card is there");
        var followers = int.Parse(player.Read(Followers));
        await player.Click($"{Window}/HeadButton/Btn/PB");
        await player.Until(() => FriendManager.GetFriendType(friend.FriendId) == RelationType.Blacklisted, "the friend is shut out");
        await player.Click($"{Window}/Buttons/HMD");
        await player.Until(() => player.Sees($"{Window}/Page/Black/Scroll View/Viewport/Content/{friend.FriendId}"),
            "the list of those names them");
        // Shutting somebody out also ends the player's following: 12 followers before must be 11
        // now.
        Expect(player.Read(Followers) == $"{followers - 1}", "they have a follower less");
        await player.Click($"{Window}/Close");
        await player.Click("UISocialSystem(Clone)/Close");
        Say("還在嗎？");
        // The words do reach the player's data. Waiting for them makes sure that they are missing
        // from the screen because they are hidden, not because they are late.
        await player.Until(() => ChatManager.GetChatWithType(TalkChannel.World)[^1].Content == "還在嗎？", "the words have come");
        await player.Click(Ticker);
        await player.Until(() => player.Sees(World), "the talk is open");
        await player.Wait(1);
        // Checked in both places after a second's wait, so that late lines would be caught.
        Expect(!Shows(Ticker) && !Shows(World), "nothing is left of the friend");

        void Say(string words) => hall.Post(() => hall.Talk.Say(hall.People.Find(friend.FriendId)!, words));

        // A line counts as the friend's when it is shown and its plain text begins with their
        // name; hidden texts don't count.
        bool Shows(string list) => player.Find<RectTransform>(list).SceneObject.GetComponentsBelow<Text>()
            .Any(text => text.SceneObject.IsShown && text.PlainContent.StartsWith(friend.FriendName));
    }
}
