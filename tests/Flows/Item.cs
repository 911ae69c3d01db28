using Game;

namespace Flows;

/// <summary>The player looks at one thing of the bag.</summary>
public sealed class Item : Flow
{
    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        await player.Until(() => ItemManager.GetItemNumber(10009) > 0, "the bag has come");
        ViewItemData.ShowItemDetail(ItemType.DATA_JSON_TYPE_ITEM, 10009, 1, isShowUse: true);
        await player.Until(() => player.Sees("ItemData(Clone)/Panel/UseFunc"), "the thing can be used");
        await player.Wait(1);
    }
}
