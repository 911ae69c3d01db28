/*
 * Moves the clock over the end of a festival while its page is open, and then into the next one.
 * One lantern is hung shortly before the end, so that there is a reward still unclaimed when the
 * time runs out. The flow then checks the buttons, the bag, the letter on the server and the sign
 * in the window.
 */
using Game.Data;

namespace Flows;

/// <summary>
/// The festival ends while somebody hangs up lanterns: nothing can be pressed any more, and what was reached comes by letter.
/// Who waits sees the next one begin.
/// </summary>
public sealed class FestivalEnds : EventFlow
{
    const string Page = "Act_GiveActItem_1/Panel", Sign = "UILimitActivitys_1/Head/Time";

    public override async Task Play(Player player)
    {
        var end = new DateTimeOffset(2027, 1, 29, 0, 0, 0, TimeSpan.Zero);
        // Two minutes are left for the login and the first lantern.
        SetClock(end.AddMinutes(-2));
        await player.EnterLobby(Guest);
        await Do(player, (hall, guest) => hall.Ledger.Give(guest, Reward.Item(10812, 40)));
        await OpenPage(player, ActivityType.XianDingFuLi);
        ActivityManager.JumpToGiveItem(1);
        await player.Click($"{Page}/SubmitPanel/GetBtn");
        await player.Until(() => player.Read($"{Page}/SubmitPanel/Process/Value") == "1/2", "one lantern hangs");

        SetClock(end.AddSeconds(1));
        await player.Until(() => !player.Find<Ginkgo.Button>($"{Page}/FinchAward/Btns/GetBtn").Interactable, "nothing is left to claim");
        // Of the 40 given one hangs, so 39 remain.
        Expect(!player.Find<Ginkgo.Button>($"{Page}/SubmitPanel/GetBtn").Interactable
            && player.Says($"{Page}/SubmitPanel/ItemCount", "當前擁有：39"),
            "the other lanterns stay in the bag");
        // Exactly one letter is asked for, so a reward sent twice fails as well.
        await Do(player, (_, guest) => Expect(
            guest.State<Practice.Social.MailBox>().Letters.Count(letter => letter.Row == 1602) == 1,
            "the reward of the first level is in a letter"));
        await player.Until(() => player.Sees(Sign), "the window says that the festival is over");

        // This is 15 February 2027, one second after midnight.
        SetClock(end.AddDays(17).AddSeconds(1));
        await player.Until(() => ActivityManager.Find(ActivityType.XianDingFuLi) != null && !player.Sees(Sign),
            "the next festival isn't said to be over");
        await player.Wait(1);
    }
}
