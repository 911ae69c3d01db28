/*
 * Raises a guest's level on the server, logs in and answers the questions that appear without
 * being called. The answers are then read back from the guest's record, and the window is opened
 * once more by hand.
 */
using Game;
using Ginkgo;

namespace Flows;

/// <summary>Somebody who knows the house by now is asked what they think of it, once.</summary>
public sealed class Questions : Flow
{
    const string Guest = "銀杏茶客", Window = "UIQuestionNaire(Clone)/Panel", Asked = $"{Window}/Scroll View/Viewport/Content/Root";

    public override async Task Play(Player player)
    {
        await player.StartGame();
        // Posted before the login, so that the level is already 10 when the guest comes in.
        player.Server.Hall.Post(() => player.Server.Hall.Accounts.FindByAccount(Guest)!.Record.Lv = 10);
        await player.LogIn(Guest);
        await player.Until(() => player.CanClick($"{Window}/FuncBtn"), "the questions come by themselves");
        // The first child of the root is no question, so the range drops it and leaves six.
        var cells = Scene.Current.Find(Asked)!.Transform.Children.ToArray()[1..];
        Expect(cells.Length == 6, "the first time all six are asked");
        // Child 1 under each Root is the choice that is stored as 1, which gives the six ones
        // expected below.
        foreach (var cell in cells)
            await player.Click($"{Asked}/{cell.Name}/Root/{cell.Find("Root")!.GetChild(1).Name}");
        await player.Wait(1);
        await player.Click($"{Window}/FuncBtn");
        await player.Wait(3);
        var told = await player.Server.Hall.Ask(() => player.Server.Hall.Accounts.FindByAccount(Guest)!.Record.GameStarRating);
        Expect(told == """{"1":1,"2":1,"3":1,"4":1,"5":1,"6":1}""", "the answers are told");
        Expect(!player.Sees(Window), "nobody is asked twice");
        ScreenManager.Instance.CreateMenu(UIPath.UI_QuestionNaire);
        await player.Wait(1);
    }
}
