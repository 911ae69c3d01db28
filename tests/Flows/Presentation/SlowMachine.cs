using Game;
using Game.Fight;
using Ginkgo;

namespace Flows;

/// <summary>Frames of two seconds: the clock keeps to the server's, and each click within a frame counts.</summary>
public sealed class SlowMachine : Flow
{
    const string Table = "UIFight(Clone)", Cards = $"{Table}/MyMahJong/Cards";

    /// <summary>By the places of the cards: "1" is a click, "1>3" a press that moves on, ">3" a way without a press.</summary>
    static readonly (string Does, int[] Chosen)[] cases =
    [
        ("0 2 4 5 7", [0, 2, 4, 5, 7]),
        ("0 >5", [0]),
        ("0 2 >7", [0, 2]),
        ("0 3>6", [3, 4, 5, 6]),
        ("3>5 7", [3, 4, 5, 7]),
        ("2 2", []),
    ];

    public override async Task Play(Player player)
    {
        await player.SitDown("銀杏茶客");
        await player.Until(() => player.IsOnTurn, "it is the player's turn");
        await CheckClock(player);

        // Only beside the own turn all that is swept stays chosen.
        await player.TakeHint();
        if (player.CanClick($"{Table}/Control/BaseRight/Da"))
            await player.Click($"{Table}/Control/BaseRight/Da");
        await player.Wait(.5f);

        var game = FightManager.Instance.paiJuInfo!;
        var row = CardOrder.InHand(game.MsgMyMahjongInfo.MJ, game.WildCards[0]).Select(card => $"{Cards}/{card}").ToList();
        foreach (var (does, chosen) in cases)
        {
            foreach (var step in does.Split(' '))
            {
                var places = step.Split('>').Select(place => place == "" ? "" : row[int.Parse(place)]).ToArray();
                if (places[0] == "")
                    player.MoveTo(places[1]);
                else
                    player.Touch(places[0], places[^1]);
            }
            var raised = Enumerable.Range(0, row.Count).Where(place => player.Sees($"{row[place]}/Rim")).ToList();
            Expect(raised.SequenceEqual(chosen), $"\"{does}\" chooses {string.Join(' ', chosen)}, not {string.Join(' ', raised)}");
            foreach (var place in raised)
                player.Touch(row[place], row[place]);
        }
    }

    static async Task CheckClock(Player player)
    {
        const int Grace = 3000;
        ((SteppedClock)Application.Clock).Advance(TimeSpan.FromSeconds(2));
        // A heartbeat that was under way tells the time before the jump; the next one comes after a second.
        await player.Wait(1.5f);
        var left = (FightManager.Instance.paiJuInfo!.EndTimestamp + Grace - ServerTimeManager.GetServerUnixTime()) / 1000f;
        var shown = int.Parse(player.Read($"{Table}/Control/Time/Value"));
        Expect(MathF.Abs(shown - left) <= 1, $"{left} s are left, not {shown}");
    }
}
