/*
 * Buys a month card late in the evening, claims its daily jewels, moves the clock past midnight
 * and claims again without opening the page anew. Receive does one day's claim and CloseRewards
 * puts away the reward window, which also appears after the purchase.
 */
using Game;
using Game.Data;

namespace Flows;

/// <summary>A month card is bought and pays: today once, and again after midnight, in the open window.</summary>
public sealed class MonthCardDays : EventFlow
{
    const string Card = "UIActivityMonthCardNew_1/Panel/1";

    public override async Task Play(Player player)
    {
        // The festival moment is 12:01, so this is 23:51, and the later step of twelve hours leads
        // to 00:01 of the next day.
        SetClock(festival.AddHours(11).AddMinutes(50));
        await player.EnterLobby(Guest);
        // The host must be set before the purchase, which goes through its slip.
        Main.Host = new PracticeHost();
        await OpenPage(player, ActivityType.MonthCard);
        await player.Until(() => player.CanClick($"{Card}/FuncBtn/Buy")
            && player.Find<Ginkgo.Button>($"{Card}/FuncBtn/Buy").Interactable,
            "the card is for sale");
        await player.Click($"{Card}/FuncBtn/Buy");
        await player.Wait(1);
        await player.Click("PracticeSlip(Clone)/Panel/Sale/Buy");
        await CloseRewards();
        await Receive("30/30天");
        SetClock(festival.AddHours(12));
        await Receive("29/30天");
        await player.Wait(1);

        async Task Receive(string days)
        {
            await player.Until(() => player.Read($"{Card}/Msg/Value") == days, $"the card says {days}");
            // The purse is read after the purchase's rewards are closed, so only the daily 30 are
            // measured.
            var jewels = LocalPlayerData.player!.Jewel;
            await player.Click($"{Card}/FuncBtn/LingQu");
            await CloseRewards();
            await player.Until(() => player.Sees($"{Card}/FuncBtn/Taken") && LocalPlayerData.player!.Jewel == jewels + 30,
                "today's gift has come");
        }

        async Task CloseRewards()
        {
            await player.Until(() => player.Sees("UIAddItem(Clone)"), "the reward shows");
            await player.Wait(1);
            await player.Click("UIAddItem(Clone)/Panel/Close");
        }
    }
}
