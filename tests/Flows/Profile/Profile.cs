/*
 * Opens the own card from the lobby and changes frame, title and name in turn, checking after each
 * change that the card or the lobby shows it. The changes build on one open card, and each window
 * in it is used before the next is opened. At the end all pages are opened once, with Detail last.
 */
namespace Flows;

/// <summary>The player looks at all pages of the own card, and changes head, frame, title and name; the lobby follows at once.</summary>
public sealed class Profile : Flow
{
    const string Card = "UIPersionSystem(Clone)/Panel", Facts = $"{Card}/Page/Detail/PlayerInfo", Lobby = "UIMainInterface(Clone)";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("旺角美姐");
        // Taken before the card is first opened, as the value to which the figure must return once
        // the card is closed.
        var place = Game.General.RoleModelManager.RandomPos;
        await player.Click($"{Lobby}/PlayerData/HeadImage");
        await player.Click($"{Card}/Close");
        await player.Until(() => Game.General.RoleModelManager.RandomPos == place, "the figure has left its place with the card");
        await player.Click($"{Lobby}/PlayerData/HeadImage");
        // The name arrives some time after the card opens, so the flow waits for it before
        // touching anything on the card.
        await player.Until(() => player.Read($"{Facts}/Name/msg") == "旺角美姐", "the own card shows the player");

        await player.Click($"{Facts}/HeadImg");
        await player.Click($"{Card}/ChangeHead/Window/Label/HeadBox");
        await player.Click($"{Card}/ChangeHead/Window/headBackground/HeadBox/Viewport/Content/5");
        await player.Until(() => player.Sees($"{Facts}/HeadImg/headBox"), "the new frame is on the card");
        Expect(player.Sees($"{Lobby}/PlayerData/HeadImage/HeadBox"), "the lobby shows the frame, too");

        await player.Click($"{Facts}/PlayerTitle");
        await player.Click($"{Card}/ChangeTitle/Window/TitleItems/1");
        await player.Click($"{Card}/ChangeTitle/Window/Close");
        await player.Until(() => player.Says($"{Lobby}/PlayerData/Title", "初來乍到"), "the ribbon in the lobby says the title");

        await player.Click($"{Facts}/Name");
        await player.Click("UIReName(Clone)/Panel/InputField");
        // The field is emptied after the click that selects it, so that the typed name replaces
        // the old content and is not added to it.
        player.Find<Ginkgo.InputField>("UIReName(Clone)/Panel/InputField").Content = "";
        await player.Type("灣仔小茶");
        await player.Click("UIReName(Clone)/Panel/Ensure");
        await player.Until(() => player.Read($"{Facts}/Name/msg") == "灣仔小茶", "the first new name is free");

        foreach (var page in new[] { "Gift", "YingLing", "Skill", "Wish", "Pet", "Detail" })
        {
            await player.Click($"{Card}/Label/{page}");
            Expect(player.Sees($"{Card}/Page/{page}"), $"the page {page} opens");
        }
        await player.Wait(3);
    }
}
