/*
 * Opens several boxes with one press and compares the bag with what was asked for. Play does so
 * with three Satin boxes, then leaves the capsules to Choose, and at last opens the Satin window
 * again for the end. Both go through Open, which shows the window for a box with the number now in
 * the bag.
 */
using Game;
using Game.Data;
using Ginkgo;

namespace Flows;

/// <summary>Three boxes are opened at once: window and bag agree. Of two capsules the player chooses what comes.</summary>
public sealed class Box : Flow
{
    const string Window = "UIBoxItemData(Clone)/Panel";
    const int Satin = 10302, Capsule = 10322, Photographer = 11016;

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        await player.Until(() => ItemManager.GetItemNumber(Satin) > 3, "the bag has come");
        var before = ItemManager.GetItemNumber(Satin);
        Open(Satin);
        // The count begins at 1, so two presses make 3, the number that must be missing from the
        // bag below.
        await player.Click($"{Window}/Count/AddBtn");
        await player.Click($"{Window}/Count/AddBtn");
        await player.Click($"{Window}/UseFunc");
        await player.Until(() => player.Sees("UIAddItem(Clone)"), "what has come is shown");
        Expect(ItemManager.GetItemNumber(Satin) == before - 3 && !player.Sees(Window), "three are gone, and so is the window");
        await player.Wait(1);
        await player.Click("UIAddItem(Clone)/Panel/Close");
        await Choose(player);
        Open(Satin);
        await player.Wait(1);
    }

    /// <summary>Two capsules are opened at once: one choice counts for both.</summary>
    static async Task Choose(Player player)
    {
        Open(Capsule);
        await player.Click($"{Window}/Count/AddBtn");
        var cells = Scene.Current.Find($"{Window}/Items/Viewport/Content")!.Transform;
        // The choice is made by its place: index 3 is the fourth cell. The press goes to its
        // button directly, not through a path.
        cells.GetChild(3).GetComponent<Button>()!.Click();
        await player.Wait(1);
        await player.Click($"{Window}/UseFunc");
        await player.Until(() => player.Sees("UIAddItem(Clone)"), "the choice is shown");
        // One press on AddBtn has raised the count from 1 to 2, so no capsule may be left, and the
        // whole yield must be of the one chosen kind.
        Expect(ItemManager.GetItemNumber(Photographer) == 10 && ItemManager.GetItemNumber(Capsule) == 0, "and it is what has come");
        await player.Wait(1);
        await player.Click("UIAddItem(Clone)/Panel/Close");
    }

    static void Open(int box)
    {
        var item = ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_ITEM, box, ItemManager.GetItemNumber(box), 0, 0);
        ViewBoxItemData.ShowBoxItemDetail(item, isShowUse: true);
    }
}
