using Game;

namespace Flows;

/// <summary>The vote closes on Sunday evening in the open window, thanks by letter, and begins anew on Monday.</summary>
public sealed class VoteEnds : EventFlow
{
    const string Page = "UIActivityVote(Clone)/Panel", Companion = $"{Page}/ItemsPanel/Viewport/Content/C00000012";

    public override async Task Play(Player player)
    {
        SetClock(festival.AddDays(6).AddHours(8).AddMinutes(58));
        await player.EnterLobby(Guest);
        ScreenManager.Instance.CreateMenu("UIActivityVote");
        await player.Until(() => player.Sees($"{Page}/Ticket"), "the vote is open");
        await player.Click($"{Page}/Label/Woman");
        var before = player.Read($"{Companion}/VoteCounter/Value");
        await player.Click($"{Companion}/VoteButton");
        await player.Until(() => player.Says($"{Page}/Ticket/Value", "2票") && player.Read($"{Companion}/VoteCounter/Value") != before,
            "one vote is used, and counts");

        SetClock(festival.AddDays(6).AddHours(9));
        await player.Until(() => !player.Sees($"{Companion}/VoteButton") && player.Says($"{Page}/Prizes/Time", "週一12:00"),
            "the vote is closed until Monday");
        await Do(player, (_, guest) =>
        {
            var letters = guest.State<Practice.Social.MailBox>().Letters;
            Expect(letters.Count(letter => letter.Row is >= 1503 and <= 1506) == 1, "one letter says thanks");
        });
        var ever = player.Read($"{Companion}/Popularity/Value");

        SetClock(festival.AddDays(7));
        await player.Until(() => player.Sees($"{Companion}/VoteButton") && player.Says($"{Page}/Ticket/Value", "3票"),
            "the next vote has begun");
        await player.Until(() => player.Read($"{Companion}/VoteCounter/Value") == "0", "it counts from nothing");
        Expect(player.Read($"{Companion}/Popularity/Value") == ever, "what was given stays");
        await player.Wait(1);
    }
}
