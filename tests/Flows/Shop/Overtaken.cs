/*
 * Bids on three lots and follows the jewels and the letters. Play notes what each bid took, waits
 * until at least one lot is no longer led, and compares the purse with the bids that still lead.
 * Leads reads the window, while Letters asks the hall's own state.
 */
using Game;
using Game.Data;
using Practice.Social;

namespace Flows;

/// <summary>Bids for every lot: where a regular goes along, the bid comes back, and more. After the gong letters tell the rest.</summary>
public sealed class Overtaken : Flow
{
    const string Window = "UIAuction(Clone)";

    static long Jewels => LocalPlayerData.player!.Jewel;

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        var hall = player.Server.Hall;
        await hall.Ask(() => hall.Ledger.Give(hall.LoggedInSessions.Single().Player!, Reward.Jewels(5000)));
        var before = Jewels;
        ScreenManager.Instance.CreateMenu("UIAuction");
        var bids = new long[3];
        for (var place = 0; place < bids.Length; place++)
        {
            var had = Jewels;
            await player.Click($"{Window}/Panel/Content/{place}/FuncBtn");
            await player.Click($"{Window}/TipPanel/Panel/Ensure");
            await player.Until(() => Leads(place), "the bid counts");
            bids[place] = had - Jewels;
        }
        await player.Until(() => Enumerable.Range(0, 3).Any(place => !Leads(place)), "a regular goes along", seconds: 60);
        await player.Wait(3);
        // With bids of 100, 200 and 300 and the second overtaken, 400 is still bound, so more than
        // before - 400 must be there; a bare refund would give just that and fail.
        Expect(Jewels > before - bids.Where((_, place) => Leads(place)).Sum(), "whoever is overtaken gets more back");
        await player.Wait(1);
        await player.Until(() => Letters() == 3, "the gong has sounded for all, and letters tell of it", seconds: 400);

        bool Leads(int place) => player.Sees($"{Window}/Panel/Content/{place}/Leads");

        int Letters() => hall.Ask(() =>
            hall.LoggedInSessions.Single().Player!.State<MailBox>().Letters.Count(letter => letter.Row is 1501 or 1502)).Result;
    }
}
