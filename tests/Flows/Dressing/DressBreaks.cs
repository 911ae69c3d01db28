/*
 * Sends the player through three paid or lasting steps, a purchase in the shop, a wish on the own
 * card and a present on another player's card, and gives Lose a message number and the button to
 * press for each. Provoke comes first, so that the lost lines are expected. After each step the
 * flow looks at the purse or the wish list, not only at the windows, because a step that ran twice
 * would show there.
 */
using Game;

namespace Flows;

/// <summary>The line breaks after 購買, 許願 and 贈送: what was asked for has happened and was paid once, and every button works again.</summary>
public sealed class DressBreaks : DressingRoom
{
    const string Shop = "FabriShopPanel", Window = "ViewWishSystem/UIFabriWish(Clone)";
    const string Buy = $"{Sheet}/{Shop}/RightPanel/Detail/Buy", Owned = $"{Sheet}/{Shop}/RightPanel/Detail/HasItem";
    const string Persion = "UIPersionSystem(Clone)/Panel", Places = $"{Persion}/Page/Wish/Root";

    static long Jewels => LocalPlayerData.player!.Jewel;

    public override async Task Play(Player player)
    {
        player.Provoke(Player.LostLine);
        await Enter(player, "ClothesShop");
        // Enter has set level 9, so this rise after the login is what brings the UIUpGrade window
        // closed further down.
        player.Server.Hall.Post(() => player.Server.Hall.Accounts.FindByAccount(Guest)!.Record.Lv = 10);
        await player.Click($"{Sheet}/{Shop}/Lable/1");
        await player.Click(await CardOf(player, Shop, "繡葉衫"));
        var jewels = Jewels;
        await player.Lose(1112, Buy);
        await player.Until(() => player.Sees(Owned), "the shop knows that the top is the player's");
        // The purse was read just before the press, so a purchase counted twice would take 720 and
        // fail here.
        Expect(Jewels == jewels - 360, "it was paid once");
        // The level that came meanwhile is told with the new line.
        await player.Click("UIUpGrade(Clone)/Panel/Ensure");
        await player.Click($"{Sheet}/{Shop}/RightPanel/Detail/Close");
        await player.Click($"{Editor}/BackBtn");

        PlayerKit.ShowPersionMessage(LocalPlayerData.id);
        await player.Click($"{Persion}/Label/Wish");
        await player.Click($"{Places}/0");
        await player.Click($"{Window}/WishPanel/Panel/ScrollView/Viewport/Content/cell_3");
        await player.Lose(1118, $"{Window}/WishPanel/Panel/OKBtn");
        // The window may or may not have outlived the break, and both are accepted.
        if (player.Sees(Window))
            await player.Click($"{Window}/WishPanel/Panel/CloseBtn");
        Expect(LocalPlayerData.player!.WishData.Count == 1, "one wish stands on the card");
        await player.Click($"{Persion}/Close");

        var (gold, regular) = (LocalPlayerData.money, player.Server.Hall.Regulars.All[10].Id);
        await player.OpenCard(regular);
        await player.Click($"{Persion}/Label/Wish");
        await player.Click($"{Places}/0");
        await player.Lose(1117, $"{Window}/GivingPanel/Panel/GivingBtn");
        // The price is whatever is missing now. If 1000 of 5000 gold went, the second press below
        // must still leave 4000.
        var price = gold - LocalPlayerData.money;
        Expect(price > 0, "the present is paid");
        if (player.Sees(Window))
        {
            await player.Click($"{Window}/GivingPanel/Panel/GivingBtn");
            await player.Wait(2);
        }
        Expect(gold - LocalPlayerData.money == price, "and not a second time");
    }
}
