using Game;

namespace Flows;

/// <summary>Looks who is in the house, and opens the menu of a friend.</summary>
public sealed class Friends : SocialFlow
{
    const string Window = "ViewFriend/UIFriendSystem(Clone)", Rows = $"{Window}/Page/Friend/Players/Viewport/Content";

    public override async Task Play(Player player)
    {
        await Enter(player);
        await player.Click($"{Lobby}/SocialContact");
        await player.Click("UISocialSystem(Clone)/Cards/Friends");
        var friend = FriendManager.GetFriends().Last(friend => friend.FriendOnline).FriendId;
        await player.Click($"{Rows}/{friend}");
        await player.Until(() => player.Sees($"{Window}/Panel/Page/Detail"), "the card is there");
        await player.Click($"{Rows}/{friend}");
        await player.Until(() => player.Sees($"{Window}/HeadButton/Btn/Private"), "the menu is open");
        await player.Wait(1);
    }
}
