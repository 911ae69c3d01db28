/*
 * Lets a player with little gold press start, which brings up the relief window, and follows its
 * seal to the members' page and a purchase. The seal is read before and after, so the flow must
 * close the reward and the activities page to get back to it.
 */
using Game;
using Ginkgo;

namespace Flows;

/// <summary>Somebody whom the house has helped becomes a member by the seal in that window, which knows it at once.</summary>
public sealed class MemberInNeed : Flow
{
    const string Badge = "UIJJJ(Clone)/Panel/VipBtn";

    public override async Task Play(Player player)
    {
        // Set before the lobby is entered, since the purchase later goes through the slip of this
        // host.
        Main.Host = new PracticeHost();
        await player.EnterLobby("小樂");
        await player.Click("UIMainInterface(Clone)/PlayRightSide/SelectPlay/StartGame");
        await player.Until(() => player.Says($"{Badge}/State", "尚未開通"), "the house has helped, and offers more");
        await player.Click(Badge);
        await player.Until(() => player.Sees("UIPopWindow_2(Clone)"), "the house asks whether the player wants to go there");
        // Takes the last button in the row, whatever its name, and clicks the component directly.
        Scene.Current.Find("UIPopWindow_2(Clone)/Panel/FuncRoot")!.Transform.Children.ToArray()[^1].GetComponent<Button>()!.Click();
        await player.Click("UIVIPPrivilege_1/Panel/PayBtn");
        await player.Click("PracticeSlip(Clone)/Panel/Sale/Buy");
        await player.Until(() => player.Sees("UIAddItem(Clone)"), "the frame of the members has come");
        await player.Wait(1);
        await player.Click("UIAddItem(Clone)/Panel/Close");
        await player.Click("UIGameActivitys(Clone)/BackButton");
        await player.Until(() => player.Says($"{Badge}/State", "已開通"), "the window knows the new member");
    }
}
