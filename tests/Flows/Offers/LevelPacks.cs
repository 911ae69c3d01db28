/*
 * Raises a player on the server to level 20 and then to 60, with a day between them that ends the
 * first packs' time. Raise runs inside the hall's Ask, and the level-up window is closed after
 * each rise. One new pack is sold straight in the hall, so the open page has to learn of it from
 * there.
 */
using Game.Data;
using Ginkgo;
using Practice.Hall;

namespace Flows;

/// <summary>
/// Whoever reaches level 60 is offered new packs, of which one is bought at once,
/// while the page still shows those of lower levels, whose time is over.
/// </summary>
public sealed class LevelPacks : Flow
{
    const int Former = 4, First = 6, Last = 8;
    const string Packs = "UIActionTimeLimit_1/Panel/Root";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        var hall = player.Server.Hall;
        await hall.Ask(() => Raise(hall, 20));
        await player.Click("UIUpGrade(Clone)/Panel/Ensure");
        ViewGameActivitys.OpenPage((int)ActivityType.TimeLimitGift, null);
        await player.Until(() => player.Sees($"{Packs}/{Former}"), "the first ones are for sale");
        ((SteppedClock)Application.Clock).Advance(TimeSpan.FromDays(1));
        await player.Until(() => ActivityManager.Find(ActivityType.TimeLimitGift) == null, "their time is over");

        await hall.Ask(() =>
        {
            var buyer = Raise(hall, 60);
            // The pack is looked up after the rise, since it is level 60 that brings it.
            var sale = hall.Packs.Find(buyer, First)!;
            return hall.Packs.Sell(buyer, sale.Pack, sale.Begin);
        });
        await player.Click("UIUpGrade(Clone)/Panel/Ensure");
        await player.Until(() => player.Sees($"{Packs}/{First}") && player.Find<Button>($"{Packs}/{Last}/CanBuy").IsUsable,
            "the new ones are for sale");
        await player.Wait(1);
    }

    static Practice.Accounts.Player Raise(HallLoop hall, int level)
    {
        // The experience to teach is the difference between two distances: with 5000 above the
        // player now and 3000 above the wanted level, 2000 is taught. The wanted level must not
        // lie below the present one, or the amount is negative.
        var (buyer, levels) = (hall.LoggedInSessions.Single().Player!, hall.Ledger.Levels);
        hall.Ledger.Teach(buyer, levels.RoomAbove(buyer.Record.Lv, buyer.Record.Exp) - levels.RoomAbove(level, 0));
        return buyer;
    }
}
