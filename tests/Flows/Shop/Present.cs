/*
 * Buys a red packet for all and then a pack for one friend, and checks who gets what. Play first
 * follows some regulars, since the gift window needs friends to choose from. The packet must show
 * up as a line in the world talk, and the pack must raise the sum paid without opening a reward
 * window for the buyer. A last gift goes only as far as choosing another friend.
 */
using Game;

namespace Flows;

/// <summary>Buys a red packet, of which others get their share, and a pack for a friend.</summary>
public sealed class Present : Flow
{
    const string Pages = "UIStoreSystem(Clone)/Panel/Pages";
    const string Window = "UIPopWindow_Gift(Clone)/Panel", First = $"{Window}/Gifts/Viewport/Content/cell_1";

    public override async Task Play(Player player)
    {
        Main.Host = new PracticeHost();
        await player.EnterLobby("銀杏茶客");
        var hall = player.Server.Hall;
        var friends = await hall.Ask(() =>
        {
            hall.LoggedInSessions.Single().Player!.Record.Lv = 10;
            return hall.Regulars.All.Take(5).Select(regular => regular.Id).ToArray();
        });
        foreach (var friend in friends)
            FriendManager.Follow(friend);
        // Compared with the number of ids that were followed, not with 5, because Take returns
        // fewer if there are fewer regulars.
        await player.Until(() => FriendManager.GetFriends().Length == friends.Length, "there are friends");

        ViewStoreSystem.OpenPage((int)MarketLableType.SendMoney);
        await player.Click($"{Pages}/SendMoney/Viewport/Content/ginkgo.redpacket.1/Buttons/FuncBtn");
        await player.Click("PracticeSlip(Clone)/Panel/Sale/Buy");
        await player.Click("UIAddItem(Clone)/Panel/Close");
        Expect(await hall.Ask(() => hall.Talk.World.Any(line => line.TemplateId == 1101 && line.FromPlayerId == LocalPlayerData.id)),
            "the packet lies in the talk");

        await player.Click("UIStoreSystem(Clone)/Panel/Label/Gifts");
        await player.Click($"{Pages}/Gifts/Viewport/Content/ginkgo.pack.2/Buttons/GiftBtn");
        await player.Click($"{Window}/Ensure");
        await player.Wait(.5f);
        // Ensure without a choice must leave the window open and order nothing.
        Expect(player.Sees(Window), "nobody has been chosen yet");
        await player.Click(First);
        await player.Click($"{Window}/Ensure");
        await player.Until(() => player.Sees("PracticeSlip(Clone)/Panel/Sale/Notes/Receiver"), "the slip names the friend");
        var receiver = player.Read("PracticeSlip(Clone)/Panel/Sale/Notes/Receiver");
        // Relies on the window listing friends in the order of GetFriends, so that cell_1 is the
        // friend at index 0.
        Expect(receiver.EndsWith(FriendManager.GetFriends()[0].FriendName, StringComparison.Ordinal), "it is the right one");
        // Read before Buy, as only the growth shows that this purchase was counted; the red packet
        // may already be in the sum.
        var paid = ActivityManager.GetLJXFInfo(1)!.CostSum;
        await player.Click("PracticeSlip(Clone)/Panel/Sale/Buy");
        await player.Until(() => ActivityManager.GetLJXFInfo(1)!.CostSum > paid, "what was paid counts");
        await player.Wait(1);
        Expect(!player.Sees("UIAddItem(Clone)"), "but the buyer gets nothing");

        await player.Click($"{Pages}/Gifts/Viewport/Content/ginkgo.pack.3/Buttons/GiftBtn");
        // "_1" occurs only at the end of the path, so this turns cell_1 into cell_3 and nothing
        // else.
        await player.Click(First.Replace("_1", "_3"));
        await player.Wait(1);
    }
}
