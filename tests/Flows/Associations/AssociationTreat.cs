/*
 * Buys a gift box in the association's store and follows it to the talk, where the others' shares
 * are to appear. It ends on the front page, where that talk can be seen.
 */
using Game;
using Game.Data;

namespace Flows;

/// <summary>A member buys a gift box, and everybody finds their share of it in the talk of the association.</summary>
public sealed class AssociationTreat : AssociationFlow
{
    const string Shelf = $"{Root}/Pages/Store/Pages/GiftBag/Packs/ginkgo.circle.1";

    public override async Task Play(Player player)
    {
        Main.Host = new PracticeHost();
        await Enter(player);
        await OpenHouse(player);
        await player.Click($"{Root}/Lables/Store");
        await player.Click($"{Root}/Pages/Store/Lables/GiftBag");
        await player.Click($"{Shelf}/FuncBtn");
        await player.Click("PracticeSlip(Clone)/Panel/Sale/Buy");
        await player.Until(() => player.Sees("UIAddItem(Clone)"), "what is in the box is shown");
        await player.Click("UIAddItem(Clone)/Panel/Close");
        // A line with a kind of goods is a share; plain talk has 0 there. Waiting for one first
        // gives the next check something to judge, since an empty talk would pass it as well.
        await player.Until(() => ChatManager.GetChatWithType(TalkChannel.Association).Any(line => line.GoodsType != 0),
            "the others have their share");
        Expect(!ChatManager.GetChatWithType(TalkChannel.Association).Any(ChatPacketRow.IsWaiting), "the giver isn't called to take one");
        await player.Click($"{Root}/Lables/AssocInfo");
        await player.Wait(2);
    }
}
