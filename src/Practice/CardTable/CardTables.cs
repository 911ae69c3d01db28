using Game.Data;
using Game.Fight;
using Google.Protobuf;
using Practice.Accounts;
using Practice.Companions;
using Practice.ComputerPlayers;
using Practice.Contests;
using Practice.Features;
using Practice.Gateway;
using Practice.Hall;

namespace Practice.CardTable;

/// <summary>Opens the card room to the players on the line, and keeps its accounts and its clock.</summary>
sealed class CardTables : IFeature, ITableHost
{
    const int GameServer = 1;
    /// <summary>The row of BuffData that newcomers get.</summary>
    const int CounterForNewcomers = 8;
    const int Done = 1;
    const int LetterOfEnd = 1009;

    /// <summary>
    /// Fields of the player's record that a game changes: level, experience, wins in a row, games, wins, wins by kind of
    /// table, gold, beads. Trophies aren't told: the settlement counts from the old ones and writes the new ones itself.
    /// </summary>
    static readonly int[] ToldFields = [3, 4, 6, 15, 18, 50, 51, 52, 102, 123];

    static readonly TimeSpan BetweenTries = TimeSpan.FromSeconds(1);

    HallLoop hall = null!;
    Lazy<CardRoom> room = null!;
    Lazy<OldMaster> master = null!;
    TableSettings settings = new();
    CupStandings cup = null!;
    TableTalk talk = null!;
    IDisposable? alarm;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        room = new(OpenRoom);
        master = new(() => new(hall.Master.Rules, hall.Tables.Read<RoleFigureData>().Find(figure => figure.id == hall.Master.Rules.bossRole), hall.RoleBook, () => hall.Master.Life));
        cup = new(hall);
        var gifts = new Gifts(hall);
        talk = new(hall);
        hall.IsPlaying = id => room.IsValueCreated && room.Value.IsBusy(id);
        hall.On<PlayerMessage.StartMatchingReq_1002>((session, request) => Do(session, (room, id, now) => Match(session, request, room, now)));
        hall.On<PlayerMessage.CreatePrivateRoomReq_1018>((session, _) => Do(session, (room, id, now) =>
        {
            if (room.OpenPrivately(id, hall.Accounts.House.State<RoomNumbers>().Of(id, hall.Random), now, FriendsOf(session.Player!)))
                session.Send(new PlayerMessage.CreatePrivateRoomResp_1018 { Result = Done, PlayType = (int)PlayType.Card });
            else
                session.Refuse(Texts.AlreadySeated);
        }));
        hall.On<PlayerMessage.JoinPrivateRoomReq_1019>((session, request) => Do(session, (room, id, now) =>
        {
            if (room.Join(id, request.RoomNo, now) is var reason and not 0)
                session.Refuse(reason);
            else
                session.Send(new PlayerMessage.JoinPrivateRoomResp_1019 { Result = Done, PlayType = (int)PlayType.Card });
        }));
        hall.On<PlayerMessage.CheckIntoGameReq_1016>((session, _) => Do(session, (room, id, now) => session.Send(WhereIs(room, id, now))));
        hall.On<GameEngineMessage.EngineIntoGameReq_100002>((session, _) => Do(session, (room, id, now) => room.Enter(id, now)));
        hall.On<GameEngineMessage.PlayerExitGameReq_100003>((session, _) => Do(session, (room, id, now) => room.Leave(id, now)));
        hall.On<GameEngineMessage.EngineRoomOperateReq_100004>((session, request) => Do(session, (room, id, now) => Understand(() =>
        {
            if (request.Command is not (Gifts.Command or TableTalk.Command))
                room.Operate(id, request.Command, request.MsgDataPlayerOperateCommand, now);
            else if (room.TableOf(id) is not { } table)
                return;
            else if (request.Command == TableTalk.Command)
                talk.Say(session.Player!, table, PlayerOperateCommandMessage.ChatReq_6.Parser.ParseFrom(request.MsgDataPlayerOperateCommand).Content);
            else
                gifts.Give(session, table, PlayerOperateCommandMessage.GiveGiftReq_9.Parser.ParseFrom(request.MsgDataPlayerOperateCommand));
        })));
        hall.LoggedIn += LoseSight;
        hall.LoggedOut += LoseSight;
        hall.Closing += FinishGames;
    }

    /// <summary>A command that makes no sense is none.</summary>
    static void Understand(Action command)
    {
        try
        {
            command();
        }
        catch (InvalidProtocolBufferException)
        {
        }
    }

    /// <summary>Newcomers see from their first game on which cards have been played, for some days.</summary>
    HeldEffects EffectsOf(Player player)
    {
        var (effects, older) = (player.State<HeldEffects>(), player.State<CardCounter>());
        if (older.EndTime > 0)
            (effects[HeldEffects.CardCounter], older.EndTime) = (older.EndTime, 0);
        else if (player.Record.SumJuNum == 0 && !effects.ContainsKey(HeldEffects.CardCounter))
            hall.Ledger.Give(player, new Reward(ItemType.DATA_JSON_TYPE_BUFF, CounterForNewcomers, 1));
        return effects;
    }

    public Guest Find(string playerId)
    {
        var player = hall.Accounts.Find(playerId)!;
        var record = player.Record;
        var effects = EffectsOf(player);
        var role = record.MsgRole?.Id ?? record.CreateRoleId;
        var figure = player.State<HeldRoles>().Find(held => held.Id == record.CreateRoleId);
        var guest = new Guest(new()
        {
            PlayerId = record.Id,
            PlayerName = record.Name,
            MsgRoleInfo = new() { Id = role, Star = record.MsgRole?.Star ?? 0 },
            Lv = Math.Max(1, record.Lv),
            Exp = record.Exp,
            Ioc = record.Ioc == "" ? role.ToString() : record.Ioc,
            UseHeadBoxId = record.UseHeadBoxId,
            Money = record.Money,
            CompetitionIntegral = cup.PointsOf(record.Id),
            SumJuNum = record.SumJuNum,
            Charm = record.Charm,
            TotalTrophyNum = record.TotalTrophyNum,
            TrophyLv = record.TrophyLv,
            CreateRoleId = record.CreateRoleId,
            CreateRoleModelData = figure?.ModelData ?? "",
            CreateRoleClothing = { figure?.Clothes.Select(worn => new MsgDataMessage.MsgClothing { Type = worn.Type, Id = worn.Id }) ?? [] },
            VoiceType = record.VoiceType,
            Glamour = record.Glamour,
        }, (int)record.ContinuousWinCount)
        {
            Effects = [.. effects.At(hall.Now)],
            CounterEndTime = effects.GetValueOrDefault(HeldEffects.CardCounter),
            NeedsLesson = !player.State<Schooling>().HasHadLesson,
            Skills = new Household(hall, player).Skills,
            Furniture = [.. record.FurnitureUsed],
            Leaves = LifeTrees.Of(hall, player).Gold,
            Remainders = player.State<SkillRemainders>(),
        };
        return player.State<HeldPets>().Find(record.PetFightId) is { } pet ? guest.With(pet, hall.PetBook, hall.RoleBook) : guest;
    }

    public Badge? BadgeOf(string id) => hall.Associations.BadgeOf(id);

    public void Send(string playerId, IMessage message) => hall.SessionOf(playerId)?.Send(message, Frame.CardTable);

    public void Book(PlayedGame game)
    {
        var (playType, onceWritten) = (game.PlayType, new List<Action>());
        var record = new GameRecord(game, settings.For(playType), hall.Now);
        foreach (var result in game.Results)
        {
            if (result.Guest.Id == OldMaster.Id)
                continue;
            if (hall.Neighbours.Find(result.Guest.Id) is { } regular)
            {
                if (playType != PlayType.Card)
                    Note(regular, playType, result);
                continue;
            }
            var player = hall.Accounts.Find(result.Guest.Id)!;
            hall.Accounts.Games.Add(player.Id, record.RowFor(player.Id, ownSide: SideOf(player.Id, playType)), record.Whole);
            if (playType == PlayType.Card)
                continue;
            if (playType == PlayType.Gold)
                player.State<Schooling>().HasHadLesson = true;
            if (playType == PlayType.Cup)
                NoteCup(player.Id, result);
            else if (playType == PlayType.BossFight)
                hall.Master.Note(player, result.Amount);
            else if (playType.LosersPaySkills)
                player.State<FastGames>().Note(hall.Now, result.HasWon);
            else if (playType == PlayType.UnionWar)
                hall.Associations.War.Note(player.Id, result.Amount);
            if (playType is PlayType.FriendFight or PlayType.UnionWar && hall.Teams.Of(player.Id) is { } team && (team.Leader == player.Id || hall.Neighbours.Find(team.Leader) != null))
                onceWritten.Add(() => hall.Teams.NoteGame(team));
            var before = player.Record.Clone();
            Write(playType, result, player.Record);
            if (result.HasWon)
                player.Record.BreakdownCount += game.Results.Count(other => other.Guest.Info.Money <= 0 && other.Finish.Guest.Info.Money > 0);
            player.State<Honours>().Note(player.Record);
            var remainders = player.State<SkillRemainders>();
            (remainders.Experience, remainders.Trophies, remainders.Beads) =
                (result.Guest.Remainders.Experience, result.Guest.Remainders.Trophies, result.Guest.Remainders.Beads);
            var pet = player.State<HeldPets>().Find(player.Record.PetFightId);
            var petLevel = pet?.Level ?? 0;
            player.Record.PetCoin += pet != null ? hall.PetBook.Teach(pet, result.Beads) : result.Beads;
            if (playType != PlayType.BossFight && game.Absent.Contains(player.Id))
                TellEnd(player, game, result);
            NoteDeeds(player, playType, result, petLevels: (pet?.Level ?? 0) - petLevel);
            var changed = ToldFields.Where(number => !ValueOf(number, before).Equals(ValueOf(number, player.Record)));
            if (hall.Associations.NoteGame(player, result.Tax, game.Results.Select(other => other.Guest.Id)))
                changed = changed.Append(PlayerMessage.MsgPlayer.MsgAssociationFieldNumber);
            var update = new PlayerMessage.PlayerDataUpdateResp_1001 { Type = { changed }, MsgPlayer = player.Record };
            // After the settlement, which knows nothing of gold for a new level.
            onceWritten.Add(() => hall.Post(() => hall.SessionOf(player.Id)?.Send(update)));
        }
        if (playType is not (PlayType.Card or PlayType.BossFight))
            hall.BallotBox.Thank([.. game.Results.Select(result => result.Guest.Id)]);
        hall.Accounts.SaveChanges();
        onceWritten.ForEach(done => done());
        if (playType != PlayType.Card && game.Results.FirstOrDefault(result => result.HasWon && result.CardsLeft.Count == 0) is { } winner)
            hall.News.TellOfWin(winner.Guest.Info.PlayerName, ServerCategory.ToCategory(winner.Finish.Plays[^1].CardCategory), winner.Guest.WinsInARow);
    }

    /// <summary>Whoever has left reads how it ended.</summary>
    void TellEnd(Player player, PlayedGame game, GameResult result)
    {
        var gain = game.PlayType == PlayType.Cup ? result.Amount : result.Guest.Info.Money - result.Finish.Guest.Info.Money;
        hall.Letters.Send(player, LetterOfEnd, things: [], words: [game.PlayType.Name, $"{game.PlaceOf(result)}", game.PlayType == PlayType.Cup ? "積分" : "金幣", gain.ToString("+#,0;-#,0;0")]);
    }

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
            if (settings.For(playType).Stake == Stake.Gold)
                deeds.Note(player, Deed.LargestWin, result.Amount);
            if (result.Leaves > 0)
            {
                LifeTrees.Of(hall, player).Gold -= result.Leaves;
                deeds.Note(player, Deed.TreeEmptied);
            }
        }
        deeds.Measure(player);
    }

    public void Watch(Table table, string playerId, CardCategory category) => talk.Watch(table, playerId, category);

    /// <summary>A game against the old master costs a try as soon as there is a table.</summary>
    public void Welcome(PlayType playType, IReadOnlyList<string> people)
    {
        if (playType == PlayType.BossFight)
            hall.Master.TakeTry(hall.Accounts.Find(people[0])!);
    }

    public IHousePlayer? OpponentIn(PlayType playType) => playType == PlayType.BossFight ? master.Value : null;

    void Match(Session session, PlayerMessage.StartMatchingReq_1002 request, CardRoom room, DateTimeOffset now)
    {
        var (player, playType) = (session.Player!, (PlayType)request.PlayType);
        if (room.TableOf(player.Id) is null or { IsSettled: true } && WhyClosed(player, playType) is { } reason)
        {
            session.Refuse(reason);
            return;
        }
        if (playType == PlayType.Cup)
        {
            foreach (var regular in hall.Neighbours.All)
                regular.Guest.Info.CompetitionIntegral = cup.PointsOf(regular);
        }
        var company = request.InvitedId > 0 || playType == PlayType.UnionWar ? CompanyOf(player.Id, playType) : null;
        if (room.Match(player.Id, playType, now, company) is { } found)
        {
            if (found == PlayType.UnionWar && hall.Teams.Of(player.Id) is { } team && team.Leader == player.Id)
                hall.SessionOf(team.Guest)?.Send(new PlayerMessage.notifyPlayerStartResp_1595 { PlayType = (int)found });
            session.Send(new PlayerMessage.StartMatchingResp_1002 { PlayType = (int)found, GsServerId = GameServer });
        }
        else
        {
            session.Refuse(Texts.TooPoorForTable);
        }
    }

    /// <summary>Why nobody, or not this player, gets a new table in a mode.</summary>
    int? WhyClosed(Player player, PlayType playType) => playType switch
    {
        PlayType.Gold or PlayType.TwoPlayer or PlayType.FriendFight => null,
        PlayType.Cup => cup.IsOpen ? null : Texts.ModeClosed,
        PlayType.Card => Texts.TableGone,
        PlayType.SuperFight or PlayType.SuperP4JdFight =>
            player.Record.Lv < TimedModes.LeastLevel && !hall.Privileges.IsMember(player) ? Texts.LevelTooLow : null,
        PlayType.BossFight => !hall.Master.IsOpen ? Texts.ModeClosed : hall.Master.MayTry(player) ? null : Texts.NoTriesLeft,
        PlayType.UnionWar => !WarHours.AreOn(hall) ? Texts.ModeClosed : hall.Associations.War.HasPartner(player.Id) ? null : Texts.NoAssociation,
        _ => Texts.ModeClosed,
    };

    /// <summary>Who plays together with somebody.</summary>
    IReadOnlyList<string> SideOf(string playerId, PlayType playType) =>
        playType is PlayType.FriendFight or PlayType.UnionWar && hall.Teams.Of(playerId) is { } team ? team.Members : [playerId];

    /// <summary>Who sits down with a player: their team, and in a war the regulars whom they meet there.</summary>
    (IReadOnlyList<string>, IReadOnlyList<Neighbour>)? CompanyOf(string playerId, PlayType playType)
    {
        if (hall.Teams.Of(playerId) is not { } team)
            return null;
        var regulars = team.Members.Select(hall.Neighbours.Find).OfType<Neighbour>().ToArray();
        var opponents = playType == PlayType.UnionWar ? hall.Associations.War.FindOpponents(playerId) : [];
        return ([.. team.Members.Except(regulars.Select(regular => regular.Id))], [.. regulars, .. opponents]);
    }

    /// <summary>The regulars whom a player follows, as far as they are free to come; the oldest friends first.</summary>
    IEnumerable<Neighbour> FriendsOf(Player player) =>
        from relation in player.State<Relations>().Own
        where relation.Type == Relations.Followed
        let regular = hall.Neighbours.Find(relation.Id)
        where regular != null && !hall.IsPlaying(regular.Id) && hall.Teams.Of(regular.Id) == null
        select regular;

    void Note(Neighbour regular, PlayType playType, GameResult result)
    {
        var (before, after) = (regular.Guest.Info, result.Guest.Info);
        var score = (int)(result.Amount / settings.For(playType).BaseScore);
        hall.Diary.Note(regular, new(hall.Now, playType, score, (int)(after.TotalTrophyNum - before.TotalTrophyNum), after.Money - before.Money));
    }

    /// <summary>With the last period the tables of the cup close.</summary>
    void NoteCup(string playerId, GameResult result)
    {
        cup.Note(playerId, result.Guest.Info.CompetitionIntegral);
        if (!cup.IsOpen)
            Send(playerId, new GameEngineMessage.ForceExitResp_100001());
    }

    static PlayerMessage.CheckIntoGameResp_1016 WhereIs(CardRoom room, string playerId, DateTimeOffset now)
    {
        const int IsSearching = 1, IsPlaying = 2;
        return room.TableOf(playerId) is { IsPlaying: true } table ? new() { State = IsPlaying, PlayType = (int)table.PlayType }
            : room.QueueOf(playerId, now) is { } wish ? new() { State = IsSearching, PlayType = (int)wish }
            : new();
    }

    static void Write(PlayType playType, GameResult result, PlayerMessage.MsgPlayer record)
    {
        var info = result.Guest.Info;
        record.Money = info.Money + result.LevelReward;
        (record.Lv, record.Exp) = (info.Lv, info.Exp);
        (record.TotalTrophyNum, record.TrophyLv) = (info.TotalTrophyNum, info.TrophyLv);
        (record.SumJuNum, record.ContinuousWinCount) = (info.SumJuNum, result.Guest.WinsInARow);
        if (!result.HasWon)
            return;
        record.WinJuNum++;
        if (playType.MatchesTwo)
            record.WinJuNumTwo++;
        else if (playType is PlayType.UnionWar or PlayType.FriendFight)
            record.WinJuNumTwoVsTwo++;
        else
            record.WinJuNumFour++;
    }

    static object ValueOf(int field, PlayerMessage.MsgPlayer record) =>
        PlayerMessage.MsgPlayer.Descriptor.FindFieldByNumber(field).Accessor.GetValue(record);

    CardRoom OpenRoom()
    {
        var rules = hall.Tables.Read<RoomRuleData>().Single(room => room.type == 1);
        settings = new()
        {
            BaseScore = rules.endPoints > 0 ? rules.endPoints : 100,
            BaseScoreForTwo = rules.twoPersonEndPoints > 0 ? rules.twoPersonEndPoints : 100,
            LeastGold = rules.minMoney,
            Lesson = hall.Tables.Read<LessonData>(),
            Commission = rules.matchingCommission,
            ModesWithSwap = [.. rules.swapSwitch.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<PlayType>)],
            Pace = new() { Swap = TimeSpan.FromSeconds(rules.swapTimeOut) },
            Levels = hall.Ledger.Levels,
            TrophySteps = [.. hall.Tables.Read<TrophyData>().Select(level => level.num)],
        };
        var opened = new CardRoom(settings, hall.Neighbours, this, hall.Random);
        opened.SeatFound += id => hall.SessionOf(id)?.Send(new PlayerMessage.JoinPrivateRoomResp_1019 { Result = Done, PlayType = (int)PlayType.Card });
        opened.TeamFailed += people =>
        {
            if (hall.Teams.Of(people[0]) is { } team)
                hall.Teams.NoteFailure(team);
        };
        return opened;
    }

    void LoseSight(Session session)
    {
        if (room.IsValueCreated)
            Do(session, (room, id, now) => room.LoseSight(id, now));
    }

    void FinishGames()
    {
        alarm?.Dispose();
        if (room.IsValueCreated)
            room.Value.Finish(hall.Clock.GetUtcNow());
    }

    void Do(Session session, Action<CardRoom, string, DateTimeOffset> action)
    {
        action(room.Value, session.Player!.Id, hall.Clock.GetUtcNow());
        SetAlarm();
    }

    void SetAlarm()
    {
        alarm?.Dispose();
        var wait = room.Value.NextMoment - hall.Clock.GetUtcNow();
        alarm = wait is null ? null : hall.After(wait.Value > TimeSpan.Zero ? wait.Value : TimeSpan.Zero, Continue);
    }

    void Continue()
    {
        // Where a result can't be written, on a full disk for one, this ends here, and the table tries again.
        alarm = hall.After(BetweenTries, Continue);
        room.Value.Continue(hall.Clock.GetUtcNow());
        SetAlarm();
    }
}
