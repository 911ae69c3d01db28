/*
 * Uses the fan from the bag, agrees to the question and waits until the figure in the lobby has
 * changed. Then it goes to the wardrobe and saves another shirt, which must go through by itself.
 * Last it chooses another voice and saves again, and this time a question must appear. The order
 * matters, because the later steps are to be done by the changed figure.
 */
using Game;
using Game.Data;
using Ginkgo;
using static Game.Data.Gender;

namespace Flows;

/// <summary>
/// A fan with two sides turns the figure in the lobby into the other one, head and all.
/// Who then puts something else on pays no other fan; another voice costs one, and the house asks first.
/// </summary>
public sealed class Fan : Flow
{
    const int TwoSides = 10009;

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        await player.Until(() => ItemManager.GetItemNumber(TwoSides) == 1, "the bag has come");
        await player.Click("UIMainInterface(Clone)/BaseButton/BaseLayout/Layout/Packsack");
        ViewItemData.ShowItemDetail(ItemType.DATA_JSON_TYPE_ITEM, TwoSides, 1, isShowUse: true);
        await player.Click("ItemData(Clone)/Panel/UseFunc");
        // The bag must have closed as well, so that the question isn't merely lying over it.
        await player.Until(() => player.Sees("UIPopWindow_2(Clone)") && !player.Sees("UIPackageSystem(Clone)"),
            "the question stands before the lobby");
        await player.Wait(.5f);
        // Takes the last button in the row, whatever its name, as the one that agrees.
        Scene.Current.Find("UIPopWindow_2(Clone)/Panel/FuncRoot")!.Transform.Children.ToArray()[^1].GetComponent<Button>()!.Click();
        await player.Until(() => LocalPlayerData.player!.CreateRoleId == Man, "the player is somebody else");
        // The player's data changes first and the figure may follow later, so this waits until the
        // new one is there and the old one is gone.
        await player.Until(() => RoleManager.GetRole(Man) != null && RoleManager.GetRole(Woman) == null, "there is one own figure only");
        await player.Wait(2);

        ScreenManager.Instance.CreateMenu(UIPath.UI_FabriMain);
        await player.Click($"{Dressing.Wardrobe}/Lable/1");
        await player.Click($"{Dressing.Wardrobe}/Page/Viewport/Content/cell_2");
        Expect(ViewFabriMain.Instance!.ChangeClothData, "another shirt is tried on");
        await player.Click($"{Dressing.Editor}/Save");
        // Nothing is pressed while this waits, so the save has to end without a question being
        // answered.
        await player.Until(() => !ViewFabriMain.Instance.HasChanges, "all is saved");
        await player.Wait(1);
        await player.Press(new(Key.Escape));
        await player.Click($"{Dressing.Figure}/Voice");
        await player.Click($"{Dressing.Editor}/LeftPanel/VoiceSubMenu/List/Viewport/Content/cell_3");
        await player.Click($"{Dressing.Editor}/Save");
        // The flow stops at the question and doesn't answer it, so no second fan is paid.
        await player.Until(() => player.Sees("UIPopWindow_2(Clone)"), "the house asks for a fan");
    }
}
