using Game.Data;
using Game.Fight;
using Practice.Accounts;
using Practice.ComputerPlayers;

namespace Practice.CardTable;

/// <summary>Counts the cards left in the hands, and turns them into gold, trophies and experience.</summary>
public static class Settlement
{
    /// <summary>What a good day adds to a win, or takes off a loss.</summary>
    const long ShareOfEffect = 1000;

    public static IReadOnlyList<GameResult> Settle(IReadOnlyList<Finish> players, TableSettings settings)
    {
        var winner = players.FirstOrDefault(player => player.CardsLeft.IsEmpty);
        var skillsOfWinner = winner == null ? 0 : winner.StrengthOf(SkillEffect.MoreGoldWon) + winner.PetBonus;
        var losses = players.Select(player => LossOf(player, settings.LosersPaySkills ? skillsOfWinner : 0, settings)).ToList();
        var paid = -losses.Sum(loss => loss.Amount);
        var win = new Count(
            // What their skills have spared the losers was never there to be won.
            Plain: Math.Min(-losses.Sum(loss => loss.Plain), paid),
            Amount: settings.LosersPaySkills ? paid : paid + ShareOf(paid, skillsOfWinner),
            Score: -losses.Sum(loss => loss.Score),
            Multiplier: 0, HasWon: true);
        var counts = players.Zip(losses, (player, loss) => player.CardsLeft.IsEmpty ? win : loss).ToArray();
        if (settings.HasPairs)
            Halve(counts, players);
        return [.. players.Zip(counts, (player, count) => Result(player, count, settings))];
    }

    /// <summary>Partners share what they win and lose. Who can't pay a half pays all they have, and the partner the rest.</summary>
    static void Halve(Count[] counts, IReadOnlyList<Finish> players)
    {
        for (var first = 0; first < players.Count / 2; first++)
        {
            var second = CardGame.Across(first, players.Count);
            var (one, other) = (counts[first], counts[second]);
            var (plain, amount) = (one.Plain + other.Plain, one.Amount + other.Amount);
            var half = Math.Clamp(amount / 2, -players[first].Guest.Info.Money, amount + players[second].Guest.Info.Money);
            var hasWon = one.HasWon || other.HasWon;
            counts[first] = one with { Plain = plain / 2, Amount = half, HasWon = hasWon };
            counts[second] = other with { Plain = plain - plain / 2, Amount = amount - half, HasWon = hasWon };
        }
    }

    /// <summary>What the cards in a loser's hand count together.</summary>
    public static int ScoreOf(int cardsLeft) => cardsLeft * MultiplierOf(cardsLeft);

    /// <summary>An association has its share in what its members win in gold.</summary>
    public static int TaxRateOf(Guest player, TableSettings settings) => settings.Stake == Stake.Gold ? player.Badge?.TaxRate ?? 0 : 0;

    /// <summary>The house's share of a win; losses cost nothing more.</summary>
    /// <param name="commission">In ten-thousandths.</param>
    public static long FeeOf(long amount, int commission) => ShareOf(Math.Max(0, amount), commission);

    static int MultiplierOf(int cardsLeft) => cardsLeft switch { < 8 => 1, < 10 => 2, < Deal.CardsInHand => 3, _ => 4 };

    /// <param name="surcharge">What the winner's skills and pet add to each loss, in ten-thousandths.</param>
    static Count LossOf(Finish player, long surcharge, TableSettings settings)
    {
        var cards = player.CardsLeft.Count;
        var (multiplier, owed) = (MultiplierOf(cards), ScoreOf(cards) * settings.BaseScore);
        var info = player.Guest.Info;
        var owned = settings.Stake switch
        {
            Stake.Gold => info.Money,
            Stake.Points => info.CompetitionIntegral,
            Stake.LifeOfMaster => player.Guest.Id == OldMaster.Id ? info.Money : 0,
            _ => long.MaxValue,
        };
        var raised = owed + ShareOf(owed, surcharge);
        var spared = ShareOf(raised, Math.Min(player.StrengthOf(SkillEffect.LessGoldLost), Share.Whole));
        return new(-Math.Min(owed, owned), -Math.Min(raised - spared, owned), -cards, multiplier > 1 ? multiplier : 0, HasWon: false);
    }

    static GameResult Result(Finish player, Count count, TableSettings settings)
    {
        var before = player.Guest;
        var hasWon = count.HasWon;
        // The house pays for it, so it isn't part of what the others lose and win.
        if (settings.Stake == Stake.Gold && before.Effects.Contains(hasWon ? HeldEffects.MoreWon : HeldEffects.LessLost))
            count = count with { Amount = count.Amount + ShareOf(Math.Abs(count.Amount), ShareOfEffect) };

        var info = before.Info.Clone();
        var leaves = hasWon && settings.Stake == Stake.Gold ? before.Leaves : 0;
        var won = count.Amount + leaves;
        var tax = hasWon ? ShareOf(won, TaxRateOf(before, settings)) : 0;
        if (settings.Stake == Stake.Points)
            info.CompetitionIntegral += won - FeeOf(won, settings.Commission);
        else if (settings.Stake == Stake.LifeOfMaster)
            info.Money += Math.Min(0, count.Amount);
        else if (settings.Stake == Stake.Gold)
            info.Money += won - FeeOf(won, settings.Commission) - tax;
        info.SumJuNum++;

        var (trophies, trophyRest) = AddSkills(
            hasWon ? settings.TrophiesOfWinner : settings.TrophiesOfLoser,
            player.StrengthOf(SkillEffect.MoreTrophies),
            before.Remainders.Trophies);
        info.TotalTrophyNum = Math.Max(0, info.TotalTrophyNum + trophies);
        info.TrophyLv = TrophyLevelOf(info.TotalTrophyNum, settings.TrophySteps);
        var (experience, experienceRest) = AddSkills(
            hasWon ? settings.ExperienceOfWinner : settings.ExperienceOfLoser,
            player.StrengthOf(SkillEffect.MoreExperience) + Doubled(HeldEffects.DoubleExperience),
            before.Remainders.Experience);
        var (beads, beadRest) = AddSkills(
            hasWon ? settings.BeadsOfWinner : settings.BeadsOfLoser,
            player.StrengthOf(SkillEffect.MoreJade) + Doubled(HeldEffects.DoubleBeads),
            before.Remainders.Beads);
        (info.Lv, info.Exp, var reward) = settings.Levels.Rise(info.Lv, info.Exp + experience);

        var after = before with
        {
            Info = info,
            WinsInARow = hasWon ? before.WinsInARow + 1 : 0,
            Remainders = new() { Experience = experienceRest, Trophies = trophyRest, Beads = beadRest },
        };
        return new(after, player.CardsLeft, count.Plain, count.Amount, count.Score, count.Multiplier, reward, player.Skills)
        {
            Finish = player,
            PetBonus = player.PetBonus,
            Beads = beads,
            Tax = tax,
            Leaves = leaves,
            BestGroup = player.BestGroup,
            HasWon = hasWon,
        };

        int Doubled(int effect) => before.Effects.Contains(effect) ? Share.Whole : 0;
    }

    static long ShareOf(long amount, long tenThousandths) => amount * tenThousandths / Share.Whole;

    /// <summary>Adds what skills bring to an amount, as far as it makes whole points with what was left over before.</summary>
    static (int Amount, long Remainder) AddSkills(int amount, int strength, long remainder)
    {
        var extra = amount * strength + remainder;
        return strength > 0 ? (amount + (int)(extra / Share.Whole), extra % Share.Whole) : (amount, remainder);
    }

    /// <summary>Levels begin at 1; beyond the last step the level stays.</summary>
    public static int TrophyLevelOf(long trophies, IReadOnlyList<int> steps)
    {
        var level = 1;
        for (long needed = steps[0]; needed <= trophies && level < steps.Count; level++)
            needed += steps[level];
        return level;
    }

    /// <param name="Plain">The gold without skills.</param>
    readonly record struct Count(long Plain, long Amount, int Score, int Multiplier, bool HasWon);
}
