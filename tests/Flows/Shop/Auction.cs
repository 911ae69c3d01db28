/*
 * Opens the auction from the shop, tries the back key on the rules and on the question before a
 * bid, and then bids. The bids go through the first three lots in turn until the player leads in
 * one, whose leader's card is opened and closed as the last step. A lot that is too dear shows a
 * popup, which is closed before the next one is tried.
 */
namespace Flows;

/// <summary>Bids for a lot of the auction, and leads.</summary>
public sealed class Auction : Flow
{
    const string Window = "UIAuction(Clone)", Lot = Window + "/Panel/Content/0";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        ViewStoreSystem.OpenPage((int)MarketLableType.Gifts);
        await player.Wait(1.5f);
        await player.Click("UIStoreSystem(Clone)/Panel/Auction");
        await player.Until(() => player.Sees($"{Lot}/FuncBtn"), "the lots are there");
        await player.Wait(1);

        await player.Click($"{Window}/Panel/Info");
        await player.Until(() => player.Sees($"{Window}/Introduce"), "the rules are there");
        await player.Press(new(Ginkgo.Key.Escape));
        // That the button can be clicked says two things: the rules are gone, and the auction
        // below them is still open.
        await player.Until(() => player.CanClick($"{Lot}/FuncBtn"), "the back key takes the rules only");
        await player.Click($"{Lot}/FuncBtn");
        await player.Wait(.5f);
        // No bid has been made yet: the question is only opened and put away, and the loop asks it
        // again.
        await player.Press(new(Ginkgo.Key.Escape));
        await player.Until(() => player.CanClick($"{Lot}/FuncBtn"), "the back key takes the question only");

        for (var place = 0; place < 3; place++)
        {
            var lot = $"{Window}/Panel/Content/{place}";
            await player.Click($"{lot}/FuncBtn");
            await player.Wait(.5f);
            await player.Click($"{Window}/TipPanel/Panel/Ensure");
            // Either outcome ends the wait, and the next condition finds out which one it was.
            await player.Until(() => player.Sees($"{lot}/Leads") || player.Sees("UIPopWindow_2(Clone)"),
                "the bid counts, or the player is too poor for it");
            if (player.Sees($"{lot}/Leads"))
            {
                // The portrait, too, opens the card of whoever leads.
                await player.ClickThrough($"{lot}/HeadImg/Head");
                await player.Click("UIPersionSystem(Clone)/Panel/Close");
                await player.Wait(1);
                return;
            }
            await player.Click("UIPopWindow_2(Clone)/Panel/Close");
            await player.Wait(.5f);
        }
    }
}
