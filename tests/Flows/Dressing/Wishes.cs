/*
 * Puts a wish on the player's own card first, then opens the wish list and grants one of a friend.
 * The two halves share only the login and the raised level, and the card is closed in between.
 * Each half waits for the data or the card to change before it goes on.
 */
using Game;

namespace Flows;

/// <summary>The player grants a friend's wish, and wishes for something in turn.</summary>
public sealed class Wishes : SocialFlow
{
    const string Window = "ViewWishSystem/UIFabriWish(Clone)";
    const string Friends = $"{Window}/WishListPanel/Page/Wish/Friends", Sheet = $"{Friends}/SureFriendGive";
    const string Card = "UIPersionSystem(Clone)/Panel", Choice = $"{Window}/WishPanel/Panel";

    public override async Task Play(Player player)
    {
        await Enter(player);
        player.Server.Hall.Post(() => player.Server.Hall.Accounts.FindByAccount(Guest)!.Record.Lv = 10);
        PlayerKit.ShowPersionMessage(LocalPlayerData.id);
        await player.Click($"{Card}/Label/Wish");
        await player.Click($"{Card}/Page/Wish/Root/0");
        await player.Click($"{Choice}/ScrollView/Viewport/Content/cell_3");
        await player.Click($"{Choice}/OKBtn");
        await player.Until(() => player.Sees($"{Card}/Page/Wish/Root/0/Info"), "the wish stands on the card");
        // Only one free place follows the wishes: with one wish at 0, place 1 is shown and place 2
        // isn't.
        Expect(player.Sees($"{Card}/Page/Wish/Root/1") && !player.Sees($"{Card}/Page/Wish/Root/2"), "there is a place for the next one");
        await player.Click($"{Card}/Close");

        ScreenManager.Instance.CreateMenu<ViewWishSystem>(UIPath.UI_FabriWish)!.ShowWishListPanel();
        // The friend is noted before the giving, so that the check below looks at the same one.
        var friend = player.Read($"{Friends}/List/ScrollView/Viewport/Content/cell_1/Id");
        var (gold, jewels) = Purse();
        await player.Click($"{Sheet}/0");
        await player.Click($"{Sheet}/Btn_SureGive");
        await player.Until(() => FriendManager.GetFriendById(friend)!.WishData[0].PlayerId == LocalPlayerData.id, "the wish is granted");
        // Either currency may pay: (500, 300) turning into (500, 200) is enough to differ.
        Expect(Purse() != (gold, jewels), "it is paid");
        await player.Wait(2);

        static (long, long) Purse() => (LocalPlayerData.player!.Money, LocalPlayerData.player.Jewel);
    }
}
