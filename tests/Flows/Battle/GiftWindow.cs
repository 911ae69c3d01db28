/*
 * Seats the player, opens the gift window from the card of the last other player and tries every
 * active gift there. After each click it waits until that player's Charm has changed, so the next
 * gift starts only when the last one has counted. At the end it double-clicks one gift and
 * compares the summed item counts.
 */
using Game.Fight;
using Ginkgo;

namespace Flows;

/// <summary>One gift after the other: each kind flies in its own way, and the hand stays in use below the window.</summary>
public sealed class GiftWindow : Flow
{
    const string Table = "UIFight(Clone)", Window = "UIGift(Clone)/Panel";

    public override async Task Play(Player player)
    {
        await player.SitDown("銀杏茶客");
        await player.Until(() => FightManager.Instance.IsGamePlaying, "the cards are dealt");
        await player.Wait(6);
        var regular = FightManager.Instance.localPlayerInfo!.OtherMsgPlayerInfo[^1];
        await player.Click($"{Table}/Player/{FightManager.Instance.idAndIndex[regular.PlayerId]}/Button");
        await player.Click($"{Table}/GiftPanel/Data/GiftButton");
        await player.Until(() => player.Sees(Window), "the window is there");
        await player.Wait(.5f);

        var gifts = Scene.Current.Find($"{Window}/Scroll View/Viewport/Content")!.Transform.Children.ToArray();
        // The array fixes the list of children, while the filter runs as the loop goes, so a gift
        // hidden in the meantime is skipped.
        foreach (var gift in gifts.Where(gift => gift.SceneObject.IsActive))
        {
            var before = regular.Charm;
            gift.GetComponent<Button>()!.Click();
            await player.Until(() => regular.Charm != before, "the gift has arrived");
            await player.Wait(.8f);
        }

        // Counted only after the single gifts, so that nothing but the double click lies between
        // the two sums: 12 before must be 11 after.
        var kept = ItemManager.GetAllItem().Values.Sum(item => item.ItemNum);
        await player.ClickTwice($"{Window}/Scroll View/Viewport/Content/Item(Clone)", .2f);
        await player.Wait(1);
        Expect(ItemManager.GetAllItem().Values.Sum(item => item.ItemNum) == kept - 1, "a double click gives one gift");
        Expect(player.CanClick($"{Table}/MyMahJong/Cards") || player.CanClick($"{Table}/AutoPlay"), "the hand is free");
    }
}
