/*
 * Grants a wish on a friend's card and waits until the card marks it as sent, then does the same
 * with a wish that has been fulfilled behind the player's back. The second half builds its own
 * case on the server: it adds a wish to another account, lets the player open it, and only then
 * gives that account the garment.
 */
using Game;
using Game.Data;

namespace Flows;

/// <summary>The player sees a wish on a regular's card, and grants it. Somebody else's has come true meanwhile.</summary>
public sealed class GrantWish : SocialFlow
{
    const string Wish = "UIPersionSystem(Clone)/Panel/Page/Wish/Root/0", Panel = "ViewWishSystem/UIFabriWish(Clone)/GivingPanel/Panel";

    public override async Task Play(Player player)
    {
        await Enter(player);
        player.Server.Hall.Post(() => player.Server.Hall.Accounts.FindByAccount(Guest)!.Record.Lv = 10);
        await player.OpenCard(Regular(player, friends[0]).Id);
        await player.Click("UIPersionSystem(Clone)/Panel/Label/Wish");
        await player.Click(Wish);
        await player.Click($"{Panel}/GivingBtn");
        await player.Until(() => !player.Sees(Panel) && player.Sees($"{Wish}/Info/HasSend"), "the card says that the wish is granted");
        await player.Click("UIPersionSystem(Clone)/Panel/Close");

        var hall = player.Server.Hall;
        var garment = DataManager.Instance.RoleClothesTable.Values.First(row => row.CanBeGiven && row.Fits(2)).id;
        var other = await hall.Ask(() => hall.Accounts.FindByAccount("旺角美姐")!);
        // The wish with Pos 1 is the one that the card shows under Root/0.
        hall.Post(() => other.Record.WishData.Add(new PlayerMessage.MsgWishData { Pos = 1, ClothingId = garment }));
        await player.OpenCard(other.Id);
        await player.Click("UIPersionSystem(Clone)/Panel/Label/Wish");
        await player.Click(Wish);
        // This has to come after the wish was opened, so that the button is pressed on outdated
        // news.
        hall.Post(() => hall.Ledger.Give(other, Reward.Garment(garment)));
        await player.Click($"{Panel}/GivingBtn");
        await player.Until(() => !player.Sees(Panel) && !player.Sees(Wish), "nobody is offered what the other one has by now");
    }
}
