/*
 * Carries the outcome of a finished game into accounts, diaries, associations and the rest of the
 * hall. Book walks through the results: a regular gets a line in the diary, while a person gets
 * the game for their archive, what the mode itself counts, and then new values in their record by
 * way of Change. All of this happens in memory until SaveChanges writes it. Messages and team
 * counts that must follow a successful write wait in a list and are posted to the hall afterwards.
 * A game of type Card is archived, but changes no record and no diary.
 */
using Game.Fight;
using Practice.Accounts;
using Practice.ComputerPlayers;
using Practice.Contests;
using Practice.Hall;
using Practice.Yard;
using Protocol;

namespace Practice.CardTable;

/// <summary>Books for everybody what a game has changed.</summary>
sealed class GameBook(HallLoop hall, TableSettings settings, CupStandings cup)
{
    const int LetterOfEnd = 1009;

    /// <summary>
    /// Fields of the player's record that a game changes. Trophies aren't told: the settlement counts from the old ones
    /// and writes the new ones itself.
    /// </summary>
    static readonly int[] ToldFields =
    [
        PlayerMessage.MsgPlayer.LvFieldNumber, PlayerMessage.MsgPlayer.ExpFieldNumber,
        PlayerMessage.MsgPlayer.SumJuNumFieldNumber, PlayerMessage.MsgPlayer.WinJuNumTwoFieldNumber,
        PlayerMessage.MsgPlayer.WinJuNumFourFieldNumber, PlayerMessage.MsgPlayer.WinJuNumTwoVsTwoFieldNumber,
        PlayerMessage.MsgPlayer.MoneyFieldNumber, PlayerMessage.MsgPlayer.PetCoinFieldNumber,
    ];

    /// <summary>Writes all at once, or fails and leaves everything as it was.</summary>
    public void Book(PlayedGame game)
    {
        var (playType, onceWritten) = (game.PlayType, new List<Action>());
        // One record serves everybody, so all copies of the game carry the same id; only the row
        // for the list is made anew for each person.
        var record = new GameRecord(game, settings.For(playType), hall.Now);

        // The old master is passed over here, but his result stays in game.Results, so the record
        // still shows him.
        foreach (var result in game.Results.Where(result => result.Guest.Id != OldMaster.Id))
        {
            if (hall.Regulars.Find(result.Guest.Id) is { } regular)
            {
                if (playType != PlayType.Card)
                    Note(regular, playType, result);
                continue;
            }

            // Whoever is neither the old master nor a regular must have an account; the code below
            // relies on it.
            var player = hall.Accounts.Find(result.Guest.Id)!;
            hall.Accounts.Games.Add(player.Id, record.RowFor(player.Id, ownSide: SideOf(player.Id, playType)), record.Whole);
            if (playType == PlayType.Card)
                continue;
            NoteMode(player, playType, result);
            // A team must be counted once, though both of its members may come through this loop.
            // Normally the leader's turn does it. A regular never gets this far, so where one
            // leads, the person beside them does it instead.
            if (playType is PlayType.FriendFight or PlayType.UnionWar
                && hall.Teams.Of(player.Id) is { } team
                && (team.Leader == player.Id || hall.Regulars.Find(team.Leader) != null))
            {
                onceWritten.Add(() => hall.Teams.NoteGame(team));
            }

            // The record changes before the save and the session hears of it after, so the numbers
            // of the changed fields are kept for the message until then.
            var changed = Change(player, game, result);
            // After the settlement, which knows nothing of gold for a new level.
            onceWritten.Add(() => hall.SessionOf(player.Id)?.Send(RecordUpdate.Of(player.Record, changed)));
        }

        if (playType is not (PlayType.Card or PlayType.BossFight))
            hall.BallotBox.Thank([.. game.Results.Select(result => result.Guest.Id)]);
        // HasWon is true for a partner as well, who may still hold cards. The empty hand picks the
        // one who finished, whose last play is the group that ended the game.
        if (playType != PlayType.Card && game.Results.FirstOrDefault(result => result.HasWon && result.CardsLeft.Count == 0) is { } winner)
            hall.News.TellOfWin(winner.Guest.Info.PlayerName, TableMessages.KindOf(winner.Finish.Plays[^1]), winner.Guest.WinsInARow);

        // If this throws, nothing in onceWritten has been posted, so no client is told of a record
        // that wasn't written.
        hall.Accounts.SaveChanges();
        // Work of its own: if any of it failed here, the table would book the game once more.
        onceWritten.ForEach(hall.Post);
    }

    /// <summary>What only one mode counts.</summary>
    void NoteMode(Player player, PlayType playType, GameResult result)
    {
        // The first match ends the chain, so a mode named above LosersPaySkills never reaches the
        // count of fast games, whatever that property says.
        if (playType == PlayType.Gold)
            player.State<Schooling>().HasHadLesson = true;
        else if (playType == PlayType.Cup)
            NoteCup(player.Id, result);
        else if (playType == PlayType.BossFight)
            hall.Master.Note(player, result.Amount);
        else if (playType.LosersPaySkills)
            player.State<FastGames>().Note(hall.Now, result.HasWon);
        else if (playType == PlayType.UnionWar)
            hall.Associations.War.Note(player.Id, result.Amount);
    }

    /// <summary>Gives a player all that a game has brought. Returns the numbers of the fields that have changed.</summary>
    int[] Change(Player player, PlayedGame game, GameResult result)
    {
        // The copy must be taken before Write, because the last line compares it with the record
        // to find what has changed.
        var before = player.Record.Clone();
        Write(game.PlayType, result, player.Record);
        if (result.HasWon)
        {
            // Counts the others whom this game has brought down to nothing: from 300 to 0 counts,
            // but somebody who already began with 0 doesn't.
            player.Record.BreakdownCount += game.Results.Count(other => other.Guest.Info.Money <= 0 && other.Finish.Guest.Info.Money > 0);
            BestHand.Note(player.Record, result.Finish);
        }
        // Comes after Write and the best hand, so that it sees the record with this game in it.
        player.State<Honours>().Note(player.Record);

        // These replace the old remainders and aren't added to them: the guest leaves the table
        // with the new totals.
        var remainders = player.State<SkillRemainders>();
        remainders.Experience = result.Guest.Remainders.Experience;
        remainders.Trophies = result.Guest.Remainders.Trophies;
        remainders.Beads = result.Guest.Remainders.Beads;

        // The level is read before Teach, which may raise it; the difference goes to NoteDeeds.
        // Without a pet all beads become pet coins, with one only what Teach returns.
        var pet = player.State<HeldPets>().Find(player.Record.PetFightId);
        var petLevel = pet?.Level ?? 0;
        player.Record.PetCoin += pet != null ? hall.PetBook.Teach(pet, result.Beads) : result.Beads;

        if (game.PlayType != PlayType.BossFight && game.Absent.Contains(player.Id))
            TellEnd(player, game, result);
        NoteDeeds(player, game.PlayType, result, petLevels: (pet?.Level ?? 0) - petLevel);
        hall.Associations.NoteGame(player, result.Tax, game.Results.Select(other => other.Guest.Id));
        // Values are compared, not references, so a field that ends where it began isn't told:
        // money that goes from 500 to 500 is left out.
        return [.. ToldFields.Where(number => !Equals(ValueOf(number, before), ValueOf(number, player.Record)))];
    }

    void Note(Regular regular, PlayType playType, GameResult result)
    {
        var (before, after) = (regular.Guest.Info, result.Guest.Info);
        // The score is the gold in units of the base score, cut off towards zero: a loss of 250 at
        // a base score of 100 gives -2.
        var score = (int)(result.Amount / settings.For(playType).BaseScore);
        hall.Diary.Note(regular, new(
            hall.Now, playType, score, (int)(after.TotalTrophyNum - before.TotalTrophyNum), after.Money - before.Money));
    }

    /// <summary>With the last period the tables of the cup close.</summary>
    void NoteCup(string playerId, GameResult result)
    {
        cup.Note(playerId, result.Guest.Info.CompetitionIntegral);
        if (!cup.IsOpen)
            hall.SessionOf(playerId)?.Send(new GameEngineMessage.ForceExitResp_100001(), FrameFormat.CardTable);
    }

    /// <summary>Who plays together with somebody.</summary>
    IReadOnlyList<string> SideOf(string playerId, PlayType playType) =>
        playType is PlayType.FriendFight or PlayType.UnionWar && hall.Teams.Of(playerId) is { } team ? team.Members : [playerId];

    /// <summary>
    /// Takes petLevels as the levels gained in this game, not the level reached. Measure runs last,
    /// when the wins and the tree's gold are up to date.
    /// </summary>
    void NoteDeeds(Player player, PlayType playType, GameResult result, int petLevels)
    {
        var deeds = hall.Deeds;
        deeds.Note(player, Deed.Games);
        if (petLevels > 0)
            deeds.Note(player, Deed.PetLevels, petLevels);
        if (result.HasWon)
        {
            deeds.Note(player, Deed.Wins);
            deeds.Note(player, Deed.WinsByGroup, rank: (int)result.BestGroup);
            deeds.Note(player, Deed.WinsInARow, result.Guest.WinsInARow);
            // Amounts count as a largest win only where gold is at stake.
            if (settings.For(playType).Stake == Stake.Gold)
                deeds.Note(player, Deed.LargestWin, result.Amount);
            if (result.Leaves > 0)
            {
                // Subtracts what the win brought and doesn't set the tree to zero, so gold beyond
                // that amount stays there.
                LifeTrees.Of(hall, player).Gold -= result.Leaves;
                deeds.Note(player, Deed.TreeEmptied);
            }
        }
        deeds.Measure(player);
    }

    /// <summary>Whoever has left reads how it ended.</summary>
    void TellEnd(Player player, PlayedGame game, GameResult result)
    {
        var (before, after) = (result.Finish.Guest.Info, result.Guest.Info);
        // A cup is told in points, all else in money. The reward for new levels isn't in this
        // figure, because the guest's money doesn't contain it.
        var gain = game.PlayType == PlayType.Cup ? after.CompetitionIntegral - before.CompetitionIntegral : after.Money - before.Money;
        // The words go by position: mode, place, unit, gain. The format has parts for plus, minus
        // and zero, so 1500 reads +1,500, -20 reads -20 and 0 reads 0.
        hall.Letters.Send(player, LetterOfEnd, things: [], words:
        [
            game.PlayType.Name,
            $"{game.PlaceOf(result)}",
            game.PlayType == PlayType.Cup ? "積分" : "金幣",
            gain.ToString("+#,0;-#,0;0"),
        ]);
    }

    /// <summary>
    /// Copies the state in which the guest left the game, but counts the wins up by one, so it may
    /// run only once for each game and player.
    /// </summary>
    static void Write(PlayType playType, GameResult result, PlayerMessage.MsgPlayer record)
    {
        var info = result.Guest.Info;
        // The guest's money comes without the reward for new levels, so it is added here.
        record.Money = info.Money + result.LevelReward;
        (record.Lv, record.Exp) = (info.Lv, info.Exp);
        (record.TotalTrophyNum, record.TrophyLv) = (info.TotalTrophyNum, info.TrophyLv);
        (record.SumJuNum, record.ContinuousWinCount) = (info.SumJuNum, result.Guest.WinsInARow);
        if (!result.HasWon)
            return;
        record.WinJuNum++;
        // Each win raises WinJuNum and exactly one of the three counters below it: two players
        // face to face, pairs, or everything else.
        if (playType.SeatsFaceEachOther)
            record.WinJuNumTwo++;
        else if (playType is PlayType.UnionWar or PlayType.FriendFight)
            record.WinJuNumTwoVsTwo++;
        else
            record.WinJuNumFour++;
    }

    /// <summary>
    /// Reads a field by its number through the message's descriptor. The number must exist in
    /// MsgPlayer, or the lookup gives null and the call fails.
    /// </summary>
    static object? ValueOf(int field, PlayerMessage.MsgPlayer record) =>
        PlayerMessage.MsgPlayer.Descriptor.FindFieldByNumber(field).Accessor.GetValue(record);
}
