/*
 * Puts one tea into the guest's bag through the server's ledger, uses it, and follows its effect
 * over a broken line. Work for the hall is only posted, so the flow waits until the client shows
 * the result before it takes the next step.
 */
using Game;

namespace Flows;

/// <summary>A tea out of the bag makes games better: its picture comes below the name, and a press says for how long.</summary>
public sealed class Effects : Flow
{
    const int Tea = 10452, MoreWon = 2;
    const string Row = "UIMainInterface(Clone)/BaseButton/PlayerData/BuffStatus/Buff";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        var hall = player.Server.Hall;
        hall.Post(() => hall.Ledger.Give(hall.Accounts.Find(LocalPlayerData.id)!, Game.Data.Reward.Item(Tea)));
        await player.Until(() => ItemManager.GetItemNumber(Tea) == 1, "the tea is in the bag");
        ItemUse.Use(Tea, 1);
        await player.Until(() => player.Sees($"{Row}/{MoreWon}"), "its picture shows");
        Expect(ItemManager.GetItemNumber(Tea) == 0 && !player.Sees("UIAddItem(Clone)"), "the tea is drunk, and nothing has to be unpacked");
        // Read before the line is cut, to be compared with the same entry afterwards; a difference
        // below 5000 either way counts as the same end.
        var end = PlayerManager.EffectEnds[MoreWon];
        await player.CutLine();
        await player.ComeBack();
        await player.Until(() => player.Sees($"{Row}/{MoreWon}"), "it still lasts");
        Expect(Math.Abs(PlayerManager.EffectEnds[MoreWon] - end) < 5000, "and ends at the same time");
        await player.Click($"{Row}/{MoreWon}");
        await player.Wait(1);
    }
}
