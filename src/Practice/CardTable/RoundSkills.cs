using Game.Data;
using Game.Fight;
using Google.Protobuf;

namespace Practice.CardTable;

/// <summary>What companions and pets do for their owners in one game, and how everybody hears of it.</summary>
sealed class RoundSkills(IReadOnlyList<Seat> seats, TableSettings settings, Random random)
{
    /// <summary>Whose skills have worked; decided when the last group lies.</summary>
    readonly Dictionary<Seat, IReadOnlyList<TableSkill>> fired = [];

    /// <summary>Whose pets everybody has seen.</summary>
    readonly HashSet<Seat> shown = [];

    /// <summary>The skills that have worked for somebody. Those that have raised a pet's bonus count there.</summary>
    public IReadOnlyList<TableSkill> Of(Seat seat) => fired.GetValueOrDefault(seat, []);

    /// <summary>The skills that raise the winner's gold.</summary>
    public IEnumerable<(string PlayerId, TableSkill Skill)> Gold =>
        from own in fired
        from skill in own.Value
        where skill.Effect == SkillEffect.MoreGoldWon
        select (own.Key.Id, skill);

    public int GoldStrength => Gold.Sum(own => own.Skill.Strength);

    public long RaisedBaseScore => settings.BaseScore + settings.BaseScore * GoldStrength / Share.Whole;

    /// <summary>How long the screens show the last skills.</summary>
    public TimeSpan TimeToShow => Gold.Count(own => own.Skill.IsCard) is var cards and > 0
        ? settings.Pace.SkillShown * cards + settings.Pace.SkillsCleared
        : TimeSpan.Zero;

    /// <summary>Lets a pet use its first skill with its owner's first cards, so that everybody sees it once a game.</summary>
    public void ShowPet(Seat owner)
    {
        if (owner.PetSkills is not [var skill, ..] || !shown.Add(owner))
            return;
        if (skill.Effect == SkillEffect.MoreGoldWon)
            owner.RaisedBy = skill.Strength;
        Tell(new PlayerBroadMessage.PetAddChangeNotifyResp_23
        {
            TargetPlayerId = owner.Id,
            PetAddData = { new PlayerBroadMessage.PetAddData { PlayerId = owner.Id, PetAdd = owner.PetBonus, SkillId = skill.Id } },
        });
    }

    /// <summary>Decides with the last group whose skills work, and tells everybody of those that raise the winner's gold.</summary>
    public void FireLast(Seat winner, CardSet lastGroup, CardSet wildCards, Func<Seat, int> cardsOf)
    {
        foreach (var seat in seats)
        {
            var end = new GameEnd(
                seat == winner, seat.Guest.WinsInARow, lastGroup, wildCards,
                FullestHand: seats.Where(other => other != seat).Max(cardsOf),
                SharesWin: settings.HasPairs && seat.Number == CardGame.Across(winner.Number, seats.Count));
            fired[seat] = [.. WaitingSkillsOf(seat).Where(skill => skill.Fires(end, random))];
        }

        if (!Gold.Any())
            return;
        Tell(new PlayerBroadMessage.DiFenChangeNotifyResp_14
        {
            Difen = RaisedBaseScore,
            DiFenAddition = GoldStrength,
            DiFenData =
            {
                Gold.Select(own => new PlayerBroadMessage.diFenData
                {
                    SkillId = own.Skill.Id,
                    SkillPlayerId = own.PlayerId,
                    DiFenRecords = own.Skill.Strength,
                    PetSkill = own.Skill.IsOfPet ? 1 : 0,
                }),
            },
        });
    }

    IEnumerable<TableSkill> WaitingSkillsOf(Seat seat) => seat.Skills.Concat(seat.PetSkills
        .Where((skill, place) => place > 0 || shown.Contains(seat) && skill.Effect != SkillEffect.MoreGoldWon));

    void Tell(IMessage news)
    {
        var broadcast = TableMessages.Broadcast(news);
        foreach (var seat in seats)
            seat.Tell(broadcast);
    }
}
