using Game.Fight;

namespace Practice.CardTable;

/// <summary>Counts the cards left in the hands, and turns them into gold, trophies and experience.</summary>
public static class Settlement
{
    public static IReadOnlyList<GameResult> Settle(IReadOnlyList<(Guest Guest, CardSet CardsLeft)> players, TableSettings settings)
    {
        var losses = players.Select(player => LossOf(player.Guest, player.CardsLeft, settings)).ToList();
        var (winnings, score) = (-losses.Sum(loss => loss.Amount), -losses.Sum(loss => loss.Score));
        return
        [
            .. players.Zip(losses, (player, loss) => player.CardsLeft.IsEmpty
                ? Result(player.Guest, player.CardsLeft, winnings, score, multiplier: 0, settings)
                : Result(player.Guest, player.CardsLeft, loss.Amount, loss.Score, loss.Multiplier, settings)),
        ];
    }

    /// <summary>What the cards in a loser's hand count together.</summary>
    public static int ScoreOf(int cardsLeft) => cardsLeft * MultiplierOf(cardsLeft);

    static int MultiplierOf(int cardsLeft) => cardsLeft switch { < 8 => 1, < 10 => 2, < 13 => 3, _ => 4 };

    static (long Amount, int Score, int Multiplier) LossOf(Guest guest, CardSet cardsLeft, TableSettings settings)
    {
        var (multiplier, score) = (MultiplierOf(cardsLeft.Count), ScoreOf(cardsLeft.Count));
        return (-Math.Min(score * settings.BaseScore, guest.Info.Money), -score, multiplier > 1 ? multiplier : 0);
    }

    static GameResult Result(Guest before, CardSet cardsLeft, long amount, int score, int multiplier, TableSettings settings)
    {
        var hasWon = cardsLeft.IsEmpty;
        var info = before.Info.Clone();
        info.Money += amount;
        if (hasWon)
            info.Money -= amount * settings.Commission / 10_000 + amount * settings.TaxRate / 10_000;
        info.SumJuNum++;
        info.TotalTrophyNum = Math.Max(0, info.TotalTrophyNum + (hasWon ? settings.TrophiesOfWinner : settings.TrophiesOfLoser));
        info.TrophyLv = TrophyLevelOf(info.TotalTrophyNum, settings.TrophySteps);
        info.Exp += hasWon ? settings.ExperienceOfWinner : settings.ExperienceOfLoser;
        (info.Lv, info.Exp, var reward) = settings.Levels.Rise(info.Lv, info.Exp);
        return new(before with { Info = info, WinsInARow = hasWon ? before.WinsInARow + 1 : 0 }, cardsLeft, amount, score, multiplier, reward);
    }

    /// <summary>Levels begin at 1; beyond the last step the level stays.</summary>
    static int TrophyLevelOf(long trophies, IReadOnlyList<int> steps)
    {
        var level = 1;
        for (long needed = steps[0]; needed <= trophies && level < steps.Count; level++)
            needed += steps[level];
        return level;
    }
}
