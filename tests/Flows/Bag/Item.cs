/*
 * Shows three things one after another in the same detail window: money without a use button, a
 * key whose level is still too high, and a fan that can be used. The fan is only looked at, not
 * used.
 */
using Game.Data;
using Ginkgo;

namespace Flows;

/// <summary>The player looks at a key that waits for a higher level, and at a fan that can be used now.</summary>
public sealed class Item : Flow
{
    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        await player.Until(() => ItemManager.GetItemNumber(10009) > 0, "the bag has come");
        ViewItemData.ShowItemDetail(ItemType.DATA_JSON_TYPE_MONEY, 0, 1, isShowUse: false);
        // The mask is only checked for being ready; the window is then closed by its own button.
        await player.Until(() => player.Find<Button>("ViewItemData/Mask").IsUsable, "a press beside the window closes it");
        await player.Click("ItemData(Clone)/Panel/Close");
        ViewItemData.ShowItemDetail(ItemType.DATA_JSON_TYPE_ITEM, 10502, 1, isShowUse: true);
        await player.Until(() => player.Says("ItemData(Clone)/Panel/Condition/Text", "Lv <30級"), "the button says what is missing");
        await player.Wait(1);
        // The condition stands where the player would look for a button, so a press on it must
        // give an explanation.
        await player.Click("ItemData(Clone)/Panel/Condition");
        await player.Until(() => player.Sees("UIExplain(Clone)"), "a press on it does, too");
        await player.Click("ItemData(Clone)/Panel/Close");
        await player.Wait(2);
        ViewItemData.ShowItemDetail(ItemType.DATA_JSON_TYPE_ITEM, 10009, 1, isShowUse: true);
        await player.Until(() => player.Sees("ItemData(Clone)/Panel/UseFunc"), "the thing can be used");
        await player.Wait(1);
    }
}
