/*
 * Comes to the membership page by way of the old ginkgo's badge while the activities window has
 * been opened before it. The page must then show itself without another click. The special
 * membership is chosen there, and the payment is cancelled on the slip.
 */
using Game;
using Ginkgo;

namespace Flows;

/// <summary>The special membership, as the badge beside the old ginkgo offers it to whoever has come there from the activities.</summary>
public class VipOffer : Flow
{
    protected const string Panel = "UIVIPPrivilege_1/Panel";
    const string Slip = "PracticeSlip(Clone)/Panel/Sale";

    public override async Task Play(Player player)
    {
        Main.Host = new PracticeHost();
        await player.EnterLobby("銀杏茶客");
        ViewGameActivitys.OpenPage(0, null);
        ScreenManager.Instance.CreateMenu(UIPath.UI_LifeTree);
        await player.Click("UILifeTree(Clone)/Panel/State/VipBtn");
        await player.Wait(1);
        // The wanted button is the last child under the popup's root, so it is found by its place
        // and clicked directly.
        player.Find<Transform>("UIPopWindow_2(Clone)/Panel/FuncRoot").Children[^1].GetComponent<Button>()!.Click();
        await player.Until(() => player.Sees($"{Panel}/PayBtn"), "the membership is shown by itself");
        await player.Click($"{Panel}/Lables/SUPER");
        await player.Click($"{Panel}/PayBtn");
        await player.Until(() => player.Sees($"{Slip}/Price"), "the slip asks");
        // Slip and button are compared with each other, so no price is fixed here.
        Expect(player.Read($"{Slip}/Price") == player.Read($"{Panel}/PayBtn/Text"), "it sells what the button has offered");
        await player.Click($"{Slip}/Cancel");
        await player.Wait(1);
    }
}
