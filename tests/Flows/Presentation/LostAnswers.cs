/*
 * Loses the answer to one request after another and checks what the player has after logging in
 * again. Play prepares the account and logs in, then runs the steps in order, each opening its own
 * window and leaving it closed for the next. The steps share the player field, and those that
 * bring gold compare it with the sum read before the press.
 */
using Game;
using Ginkgo;

namespace Flows;

/// <summary>The line breaks after a press, before the answer comes: no button stays stuck, and nothing is paid or given twice.</summary>
public sealed class LostAnswers : Flow
{
    const string Guest = "銀杏茶客", Road = "UIFinchGodRoad(Clone)/Panel/Honor/Viewport/Content/Steps", Code = "UISecretOrder(Clone)/Panel";

    Player player = null!;

    public override async Task Play(Player player)
    {
        this.player = player;
        player.Provoke(Player.LostLine);
        await player.StartGame();
        // Posted to the hall before the login, so that the record already has 25 trophies when the
        // road opens and step 20 can be taken.
        player.Server.Hall.Post(() => player.Server.Hall.Accounts.FindByAccount(Guest)!.Record.TotalTrophyNum = 25);
        await player.LogIn(Guest);
        await TakeStep();
        await ExchangeCode();
        await Rename();
        await Write("UIFeedBack", 1051);
        await player.Wait(1);
    }

    async Task TakeStep()
    {
        var gold = LocalPlayerData.money;
        ScreenManager.Instance.CreateMenu(UIPath.UI_FinchGodRoad);
        await player.Lose(1012, $"{Road}/20/Detail/RecBtn");
        await player.Until(() => player.Sees($"{Road}/20/Detail/Taken"), "the road has learnt that the step is taken");
        // An exact sum catches both failures: +0 would mean a lost reward, +2400 one given twice.
        Expect(LocalPlayerData.money == gold + 1200, "its gold has come once");
        await player.Click("UIFinchGodRoad(Clone)/Back");
    }

    async Task ExchangeCode()
    {
        var gold = LocalPlayerData.money;
        ScreenManager.Instance.CreateMenu(UIPath.UI_SecretOrder);
        await player.Click($"{Code}/InputField");
        await player.Type("GINKGO1224");
        await player.Lose(1031, $"{Code}/Func");
        // The first press may already have been served although its answer was lost, so this
        // second one must not bring another 5000.
        await player.Click($"{Code}/Func");
        await player.Wait(2);
        Expect(player.Find<InputField>($"{Code}/InputField").Content == "GINKGO1224", "the code still stands there");
        Expect(LocalPlayerData.money == gold + 5000, "the gift has come once");
        await player.Click($"{Code}/Close");
    }

    async Task Rename()
    {
        ScreenManager.Instance.CreateMenu(UIPath.UI_ReName);
        await player.Click("UIReName(Clone)/Panel/InputField");
        player.Find<InputField>("UIReName(Clone)/Panel/InputField").Content = "上環茶客";
        await player.Lose(1006, "UIReName(Clone)/Panel/Ensure");
        // No second press here: the name must arrive with the login that follows the break.
        Expect(LocalPlayerData.name == "上環茶客", "the new name came with the login");
        await player.Click("UIReName(Clone)/Panel/Close");
    }

    /// <summary>
    /// Takes the window and its request number, so that other windows with the same InputField and
    /// Send paths can be tried too.
    /// </summary>
    async Task Write(string window, int request)
    {
        ScreenManager.Instance.CreateMenu(window);
        await player.Click($"{window}(Clone)/Panel/InputField");
        await player.Type("好茶");
        await player.Lose(request, $"{window}(Clone)/Panel/Send");
        await player.Click($"{window}(Clone)/Panel/Send");
        await player.Until(() => !player.Sees($"{window}(Clone)"), "the second try closes the window");
    }
}
