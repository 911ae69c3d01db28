using Game.Data;

namespace Flows;

/// <summary>A season ends while the player looks at its road: the next one begins there, and what was left comes by letter.</summary>
public sealed class SeasonEnds : EventFlow
{
    const string Page = "UIFinchReam_1/Panel";

    public override async Task Play(Player player)
    {
        SetClock(new(2027, 2, 28, 23, 58, 0, TimeSpan.Zero));
        await player.EnterLobby(Guest);
        await Do(player, (hall, guest) => hall.SeasonRoad.Add(guest, 450));
        await OpenPage(player, ActivityType.FinchReam);
        await player.Until(() => player.Says($"{Page}/Top/Title", "爐火季") && player.Read($"{Page}/ExpProgress/Level/Text") == "Lv.2",
            "winter is there");
        SetClock(new(2027, 3, 1, 0, 0, 1, TimeSpan.Zero));
        await player.Until(() => player.Says($"{Page}/Top/Title", "新芽季") && player.Read($"{Page}/ExpProgress/Level/Text") == "Lv.1",
            "spring has come");
        await Do(player, (_, guest) => Expect(
            guest.State<Practice.Social.MailBox>().Letters.Exists(letter => letter.Row == 1602 && letter.Things.Contains("10101")),
            "what was left is in a letter"));
        await player.Wait(2);
    }
}
