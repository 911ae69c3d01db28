/*
 * Takes the reward of trophy step 250 and checks that a capsule has come, then opens the box
 * window and trades the capsule for the third thing in it. Both checks compare with counts noted
 * beforehand, so it doesn't matter what the bag held.
 */
using Game;
using Game.Data;
using Ginkgo;

namespace Flows;

/// <summary>The copper capsule comes with a step of the trophies, and the player chooses one of the things in it.</summary>
public sealed class Capsule : Flow
{
    const string Guest = "銀杏茶客", Steps = "UIFinchGodRoad(Clone)/Panel/Honor/Viewport/Content/Steps", Box = "UIBoxItemData(Clone)/Panel";
    const int Copper = 10321, Book = 10201;

    public override async Task Play(Player player)
    {
        await player.StartGame();
        // Set before the login, so that the client starts with it. 286 is past step 250, and
        // without that the loop below would never find its button.
        player.Server.Hall.Post(() => player.Server.Hall.Accounts.FindByAccount(Guest)!.Record.TotalTrophyNum = 286);
        await player.LogIn(Guest);
        await player.Click("UIMainInterface(Clone)/BaseButton/PlayerData/Cup");
        await player.Wait(1);
        // The step lies further along the road, so the view is dragged on by 400 at a time until
        // the button can be pressed.
        while (!player.CanClick($"{Steps}/250/Detail/RecBtn"))
        {
            await player.Drag("UIFinchGodRoad(Clone)/Panel/Honor", new(-400, 0));
            await player.Wait(.5f);
        }
        var capsules = ItemManager.GetItemNumber(Copper);
        var books = ItemManager.GetItemNumber(Book);
        await player.Click($"{Steps}/250/Detail/RecBtn");
        await player.Click("UIAddItem(Clone)/Panel/Close");
        await player.Until(() => ItemManager.GetItemNumber(Copper) == capsules + 1, "the capsule is in the bag");
        await player.Click("UIFinchGodRoad(Clone)/Back");

        ViewBoxItemData.ShowBoxItemDetail(ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_ITEM, Copper, 1, 0, 0), isShowUse: true);
        await player.Wait(1);
        // Index 2 is the third entry. Its choice brings three of Book, which the last check
        // counts.
        Scene.Current.Find($"{Box}/Items/Viewport/Content")!.Transform.GetChild(2).GetComponent<Button>()!.Click();
        await player.Wait(1);
        await player.Click($"{Box}/UseFunc");
        await player.Until(() => ItemManager.GetItemNumber(Book) == books + 3, "what has been chosen has come");
        await player.Wait(1);
    }
}
