/*
 * Opens the wish list directly, puts two garments into the basket and goes on to the choice of a
 * friend, where it stops as soon as the first can be sent to. Nothing is given.
 */
using Game;

namespace Flows;

/// <summary>The player fills the basket with clothes, and looks to whom it could go.</summary>
public sealed class WishGifts : SocialFlow
{
    /// <summary>
    /// The path says Boy, yet it also serves after the Girl label is pressed.
    /// </summary>
    const string Panel = "ViewWishSystem/UIFabriWish(Clone)/WishListPanel", Page = $"{Panel}/Page/Boy/Middle";

    public override async Task Play(Player player)
    {
        await Enter(player);
        ScreenManager.Instance.CreateMenu<ViewWishSystem>(UIPath.UI_FabriWish)!.ShowWishListPanel();
        await player.Click($"{Panel}/Label/Girl");
        await player.Click($"{Page}/ScrollView/Viewport/Content/cell_2");
        await player.Click($"{Page}/ScrollView/Viewport/Content/cell_5");
        await player.Click($"{Page}/Basket/Btn_Give");
        await player.Until(() => player.CanClick($"{Panel}/SureGive/Panel/FriendView/Viewport/Content/cell_1/SendBtn"),
            "friends are there");
        await player.Wait(1);
    }
}
