/*
 * Checks that the draw page recovers when an answer is held back, lost or refused, and that each
 * draw is paid for just once. Play takes the free draw, spends tickets until none are left, and
 * hands over to LoseJewelDraws, which goes on with jewels. The order matters, because the expected
 * ticket counts 22, 13 and 0 build on one another. OpenCase and MeetNewGuests carry the page past
 * the cards to the button that is needed next.
 */
using Game;

namespace Flows;

/// <summary>
/// Draws while the server is silent, refuses, or loses the line:
/// the player gets the page back each time, and whatever has been paid for.
/// </summary>
public sealed class DrawBreaks : Summon
{
    const int One = 10002, Ten = 10003, Ticket = 10405;
    const string Room = $"{Page}/Room/SummonRoom(Clone)";

    /// <summary>
    /// Read anew at each use, so a condition in Until sees the purse change while it waits. A
    /// player must be logged in.
    /// </summary>
    static long Jewels => LocalPlayerData.player!.Jewel;

    public override async Task Play(Player player)
    {
        player.Provoke(Player.LostLine);
        await Open(player);
        await TakeFreeDraw(player);
        var hall = player.Server.Hall;

        // The hold has to stand before the press, or the answer could slip through. The page must
        // come back without it, and only then is the answer let go.
        hall.Hold(One);
        await player.Click($"{Draws}/OneBtn");
        await player.Until(() => player.CanClick($"{Draws}/OneBtn"), "silence gives the page back", seconds: 10);
        hall.Post(() => hall.LetGo(One));
        await player.Click("UIAddItem(Clone)/Panel/Close");
        // One ticket has gone by now, though the answer came after the page had given up waiting.
        // A second payment would miss 22.
        await player.Until(() => ItemManager.GetItemNumber(Ticket) == 22, "what has come late is shown, and paid once");

        // Loses one answer only: the same press goes through further down without another call.
        // Ten draws cost nine tickets, so 22 become 13 although no card was shown.
        hall.LoseAnswerTo(Ten);
        await player.Click($"{Draws}/TenBtn");
        await player.Until(() => player.CanClick($"{Draws}/TenBtn") && ItemManager.GetItemNumber(Ticket) == 13,
            "after a lost line the page is there, and nine tickets are gone");

        await player.Click($"{Draws}/TenBtn");
        await OpenCase(player);
        await player.Click($"{Page}/After/TenBtn");
        await player.Until(() => player.Sees("UIPopWindow_2(Clone)") || player.Sees($"{Page}/After/FlyBtn"), "ten more are drawn at once");
        await MeetNewGuests(player, $"{Page}/After/FlyBtn", "the next ten open by themselves");
        // At nine tickets for ten, the 13 became 4 with the draw before, too few for this one. The
        // count must still reach 0, so the rest is used up before jewels are.
        Expect(ItemManager.GetItemNumber(Ticket) == 0, "tickets go first");
        await player.Click($"{Page}/After/FlyBtn");
        await player.Until(() => player.CanClick($"{Draws}/TenBtn"), "the page comes back after the last card");
        await LoseJewelDraws(player);
    }

    /// <summary>
    /// Without tickets jewels are paid: for one draw whose answer is lost, for ten,
    /// for ten more whose answer is lost, and for none that is refused.
    /// </summary>
    static async Task LoseJewelDraws(Player player)
    {
        // The purse is noted once, and later sums count from here: 100 for one draw, then 1000 for
        // each of two tens, which makes 2100.
        var (hall, jewels) = (player.Server.Hall, Jewels);
        hall.LoseAnswerTo(One);
        await player.Click($"{Draws}/OneBtn");
        await player.Until(() => player.CanClick($"{Draws}/OneBtn") && Jewels == jewels - 100, "the page is back, and one draw is paid");

        await player.Click($"{Draws}/TenBtn");
        await OpenCase(player);
        hall.LoseAnswerTo(Ten);
        await player.Click($"{Page}/After/TenBtn");
        await player.Until(() => player.CanClick($"{Draws}/TenBtn") && Jewels == jewels - 2100,
            "the page is back, and twenty more are paid");

        // Awaited, so that the hall's record is empty before the press that is to be refused.
        await hall.Ask(() => hall.Accounts.Find(LocalPlayerData.id)!.Record.Jewel = 0);
        await player.Click($"{Draws}/OneBtn");
        await player.Until(() => player.CanClick($"{Draws}/OneBtn"), "a refusal gives the page back");
        Expect(!player.Sees($"{Page}/After/FlyBtn"), "nothing comes for nothing");
    }

    static async Task TakeFreeDraw(Player player)
    {
        await player.Click($"{Draws}/FreeBtn");
        await player.Until(() => player.Sees($"{Room}/jiantou"), "the card is in the case");
        await player.Click($"{Page}/CheckArea");
        await player.Click($"{Page}/After/FlyBtn");
    }

    /// <summary>
    /// Needs a draw of ten under way, and ends when the button for ten more can be pressed.
    /// </summary>
    static async Task OpenCase(Player player)
    {
        await player.Until(() => player.Sees($"{Room}/jiantou"), "ten cards are in the case");
        await player.Click($"{Page}/CheckArea");
        await MeetNewGuests(player, $"{Page}/After/TenBtn", "all cards have turned");
    }

    /// <summary>Who comes for the first time is introduced, and waits for a press.</summary>
    static async Task MeetNewGuests(Player player, string next, string what)
    {
        const string Enter = "UIAddRole(Clone)/Other/FuncBtn/Enter";
        // Several newcomers may follow one another, so this goes round until the next button is
        // free. Each wait has its own 40 seconds, and as it can end for either reason, Enter is
        // checked again before the press.
        while (!player.CanClick(next))
        {
            await player.Until(() => player.CanClick(next) || player.CanClick(Enter), what, seconds: 40);
            if (player.CanClick(Enter))
                await player.Click(Enter);
        }
    }
}
