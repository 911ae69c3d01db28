/*
 * Turns a finished game into the two messages that an archive keeps: Whole, with every group and
 * all cards left, and a short row for a player's list. The constructor builds Whole once; RowFor
 * may then be called for each player, and puts that player's side first. Both carry the same id
 * and end time, so a row leads to its game. In both, old values come from the guest at the last
 * group and new ones from the guest after the settlement.
 */
using Game.Fight;

namespace Practice.CardTable;

/// <summary>Writes a game down, so that who has played can open it again, card by card.</summary>
public sealed class GameRecord
{
    readonly PlayedGame game;
    readonly long end;
    readonly TableSettings settings;
    /// <summary>
    /// Made once for each record, because Whole and all rows must share it. The format gives 32
    /// hexadecimal digits without hyphens.
    /// </summary>
    readonly string id = Guid.CreateVersion7().ToString("N");
    /// <summary>
    /// Whoever has no cards left, not a partner who wins with them. Null if everybody still holds
    /// cards; then the winner's id is empty.
    /// </summary>
    readonly Guest? winner;

    /// <param name="end">In Unix milliseconds.</param>
    public GameRecord(PlayedGame game, TableSettings settings, long end)
    {
        // The fields must be set before Whole is built, since the describing methods and TaxOf
        // read them.
        this.game = game;
        this.settings = settings;
        this.end = end;
        winner = game.Results.FirstOrDefault(result => result.CardsLeft.IsEmpty)?.Guest;

        Whole = new()
        {
            PaiJuId = id,
            EndTime = end,
            PlayType = (int)game.PlayType,
            Difen = game.BaseScore,
            HuPlayerId = winner?.Id ?? "",
            AssociationTax = TaxOf(winner),
            MsgPaiJuPlayerAllInfo = { game.Results.Select(DescribeWhole) },
        };
        // The winner's groups of five by their kind.
        Whole.MsgHisNum.Add(game.Results
            .Where(result => result.CardsLeft.IsEmpty).SelectMany(GroupsOf)
            .Where(group => group.UseCardData.Count == 5)
            .CountBy(group => (int)TableMessages.KindOf(group)).OrderBy(kind => kind.Key)
            .Select(kind => new PlayerMessage.MsgHisNum { HisType = kind.Key, HisNume = kind.Value }));
    }

    /// <summary>
    /// Complete when the constructor returns. MsgHisNum holds one entry for each kind of five-card
    /// group, in order of kind: three such groups, two of them alike, give two entries with the
    /// counts 2 and 1.
    /// </summary>
    public PlayerMessage.MsgPaiJuAllData Whole { get; }

    /// <summary>
    /// Without a player the rate is 0, which covers a game that nobody has finished.
    /// </summary>
    int TaxOf(Guest? player) => player == null ? 0 : Settlement.TaxRateOf(player, settings);

    /// <summary>What a player's list shows. Where two play together, their pair comes first: seats don't tell who that is.</summary>
    public PlayerMessage.MsgPaiJuData RowFor(string player, IReadOnlyCollection<string> ownSide) => new()
    {
        PaiJuId = id, EndTime = end, PlayType = (int)game.PlayType, HuPlayerId = winner?.Id ?? "",
        // There is room for one rate: partners may be of two associations.
        AssociationTax = TaxOf(game.Results.FirstOrDefault(result => result.HasWon && result.Guest.Id == player)?.Guest ?? winner),
        MsgPaiJuPlayerInfo = { game.Results.OrderBy(result => !ownSide.Contains(result.Guest.Id)).Select(Describe) },
    };

    /// <summary>
    /// RowFor calls this in sorted order. False sorts before true and the sort is stable, so from
    /// A, B, C, D with A and C as a pair comes A, C, B, D.
    /// </summary>
    static PlayerMessage.MsgPaiJuPlayerInfo Describe(GameResult result)
    {
        var (before, after) = (result.Finish.Guest.Info, result.Guest.Info);
        // The final figure adds the gold from the tree: an amount of 1,000 with 200 leaves gives
        // 1,200.
        return new()
        {
            PlayerId = after.PlayerId,
            PlayerName = after.PlayerName,
            RoleId = after.MsgRoleInfo?.Id ?? 0,
            Ioc = after.Ioc,
            UseHeadBoxId = after.UseHeadBoxId,
            OldTotalTrophyNum = (int)before.TotalTrophyNum,
            NewTotalTrophyNum = (int)after.TotalTrophyNum,
            LoseWin = result.Amount,
            FinalLoseWin = result.Amount + result.Leaves,
        };
    }

    /// <summary>
    /// The seat is the index that Select passes, counted from 0, so game.Results must be in the
    /// order of the seats. A skill's level is taken from the last digit of its id: 1234 gives 4.
    /// </summary>
    PlayerMessage.MsgPaiJuPlayerAllInfo DescribeWhole(GameResult result, int seat)
    {
        var (before, after) = (result.Finish.Guest.Info, result.Guest.Info);
        return new()
        {
            PlayerId = after.PlayerId,
            PlayerName = after.PlayerName,
            RoleId = after.MsgRoleInfo?.Id ?? 0,
            Weizhi = seat,
            NewLv = after.Lv,
            OldTotalTrophyNum = (int)before.TotalTrophyNum,
            NewTotalTrophyNum = (int)after.TotalTrophyNum,
            OldTrophyLv = before.TrophyLv,
            NewTrophyLv = after.TrophyLv,
            OldMoney = before.Money,
            NewMoney = after.Money,
            OldCompetitionIntegral = before.CompetitionIntegral,
            NewCompetitionIntegral = after.CompetitionIntegral,
            ESkillId = { result.Skills.Select(skill => skill.Id) },
            ESkillLv = { result.Skills.Select(skill => skill.Id % 10) },
            MJ = { TableMessages.Ids(result.CardsLeft) },
            MsgPaiGroupInfo = { GroupsOf(result).Select(Describe) },
            LoseWin = result.Amount,
            OldLoseWin = result.PlainAmount,
            FinalLoseWin = result.Amount + result.Leaves,
            LifeTreeMoney = result.Leaves,
            PetAdd = result.PetBonus,
            PetTId = after.PetFightTId,
            PetCoinGet = result.Beads,
            ConWinCount = result.Guest.WinsInARow,
            AssociationTax = Settlement.TaxRateOf(result.Finish.Guest, settings),
            Score = result.Score,
            Mul = result.Multiplier,
        };
    }

    /// <summary>
    /// A pass is kept in Plays as an empty group. It is dropped here, so neither the record nor the
    /// count of kinds contains passes.
    /// </summary>
    static IEnumerable<MsgDataMessage.CardsGroup> GroupsOf(GameResult result) =>
        result.Finish.Plays.Where(play => play.UseCardData.Count > 0);

    /// <summary>With the faces that lay on the table: a wild card has shown what it stood for.</summary>
    PlayerMessage.MsgPaiGroupInfo Describe(MsgDataMessage.CardsGroup group)
    {
        const int OfAnyCards = 3;
        // The game must have at least one wild card, or First throws. Only the first is handed on,
        // to work out the faces.
        var wildCard = TableMessages.Ids(game.WildCards).First();
        // Every group gets the same type, whatever its kind. What it shows comes from Vars alone,
        // one number for each card.
        return new()
        {
            Type = OfAnyCards,
            Vars =
            {
                group.UseCardData.Select(used =>
                    CardFaces.NumberOnTable(used.Card, used.AsCard, isAlone: group.UseCardData.Count == 1, wildCard)),
            },
        };
    }
}
