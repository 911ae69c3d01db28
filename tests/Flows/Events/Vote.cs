using Game;
using Ginkgo;

namespace Flows;

/// <summary>Tuesday of a vote: the player looks at the women's board and votes for the pipa player.</summary>
public sealed class Vote : EventFlow
{
    const string Page = "UIActivityVote(Clone)/Panel", Companion = $"{Page}/ItemsPanel/Viewport/Content/C00000012";

    public override async Task Play(Player player)
    {
        SetClock(festival.AddDays(3));
        await player.EnterLobby(Guest);
        await Do(player, (hall, guest) =>
        {
            guest.Record.Lv = 21;
            hall.Ledger.Give(guest, Game.Data.Reward.Item(10409, 3));
        });
        ScreenManager.Instance.CreateMenu("UIActivityVote");
        await player.Until(() => player.Sees($"{Page}/Ticket"), "the vote is open");
        await player.Click($"{Page}/Label/Woman");
        await player.Until(() => player.Read($"{Page}/Ticket/Value") == "6票", "three votes are free");
        var before = player.Read($"{Companion}/VoteCounter/Value");
        await player.Click($"{Companion}/VoteButton");
        await player.Until(() => player.Read($"{Companion}/VoteCounter/Value") != before, "the vote counts");
        Expect(player.Read($"{Page}/Ticket/Value") == "5票", "one vote is used");
        var place = player.Find<RectTransform>(Companion).AnchoredPosition;
        for (var left = 4; left >= 0; left--)
        {
            await player.Click($"{Companion}/VoteButton");
            await player.Until(() => player.Read($"{Page}/Ticket/Value") == $"{left}票", "one more is used");
        }
        Expect(player.Sees($"{Companion}/No.") && player.Find<RectTransform>(Companion).AnchoredPosition == place,
            "she is among the first three now, and stands where she stood");
        await player.Wait(3);
    }
}
