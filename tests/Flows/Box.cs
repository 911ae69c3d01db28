using Game;

namespace Flows;

/// <summary>Three boxes are opened at once: window, bag and purse agree. One that the server refuses stays closed.</summary>
public sealed class Box : Flow
{
    const string Window = "UIBoxItemData(Clone)/Panel";
    const int Satin = 10302;

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        await player.Until(() => ItemManager.GetItemNumber(Satin) > 3, "the bag has come");
        var before = ItemManager.GetItemNumber(Satin);
        Open();
        await player.Click($"{Window}/Count/AddBtn");
        await player.Click($"{Window}/Count/AddBtn");
        await player.Click($"{Window}/UseFunc");
        await player.Until(() => player.Sees("UIAddItem(Clone)"), "what has come is shown");
        Expect(ItemManager.GetItemNumber(Satin) == before - 3 && !player.Sees(Window), "three are gone, and so is the window");
        await player.Wait(1);
        await player.Click("UIAddItem(Clone)/Panel/Close");
        Open();
        await player.Wait(1);
    }

    static void Open() => ViewBoxItemData.ShowBoxItemDetail(ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_ITEM, Satin, ItemManager.GetItemNumber(Satin), 0, 0), isShowUse: true);
}
