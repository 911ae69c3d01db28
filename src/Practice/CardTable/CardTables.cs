/*
 * Turns the players' messages into calls on one CardRoom, and answers each with a response or a
 * refusal. Listen fills the fields and registers the handlers, so it has to run before anything
 * else here. A handler goes through Do, which hands it the room, the player's id and the current
 * time, then sets the alarm anew, since the call may have changed when a table next wants
 * attention. The alarm runs Continue, which moves the room on and sets the next alarm. Code that
 * only asks about the room, or tells it of a lost line, first checks that it exists.
 */
using Game.Data;
using Game.Fight;
using Google.Protobuf;
using Microsoft.Data.Sqlite;
using Practice.Accounts;
using Practice.ComputerPlayers;
using Practice.Contests;
using Practice.Hall;
using Practice.Social;

namespace Practice.CardTable;

/// <summary>Opens the card room to the players on the line, and keeps its clock.</summary>
sealed class CardTables : IFeature
{
    const int GameServer = 1;

    /// <summary>
    /// The pause after a failed Continue. The moment that failed is usually past by then, so an
    /// alarm set from it would go off again at once, over and over.
    /// </summary>
    static readonly TimeSpan BetweenTries = TimeSpan.FromSeconds(1);

    HallLoop hall = null!;
    /// <summary>
    /// Opened by the first request that reaches Do, because OpenRoom reads the hall's tables and
    /// levels.
    /// </summary>
    Lazy<CardRoom> room = null!;
    CupStandings cup = null!;
    TableTalk talk = null!;
    /// <summary>
    /// At most one alarm is pending: the old one is disposed before another is set. Null while the
    /// room has no next moment.
    /// </summary>
    IDisposable? alarm;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        room = new(OpenRoom);
        cup = new(hall);
        var gifts = new Gifts(hall);
        talk = new(hall);
        // Asking must not open the room: before it exists nobody can be playing, so the answer is
        // false.
        hall.IsPlaying = id => room.IsValueCreated && room.Value.IsBusy(id);
        hall.IsAtTable = id => room.IsValueCreated && room.Value.TableOf(id)?.IsSeenBy(id) == true;

        hall.On<PlayerMessage.StartMatchingReq_1002>((session, request) =>
            Do(session, (room, id, now) => Match(session, request, room, now)));

        hall.On<PlayerMessage.CreatePrivateRoomReq_1018>((session, _) => Do(session, (room, id, now) =>
        {
            var number = hall.Accounts.House.State<RoomNumbers>().Of(id, hall.Random);
            // Friends may still sit at the player's last table.
            var reason = room.Join(id, number, now);
            // Only a missing room leads to a new one; other refusals, such as a full table, reach
            // the player as they are. OpenPrivately fails only while another game of the player
            // runs.
            if (reason == Texts.NoSuchRoom)
                reason = room.OpenPrivately(id, number, now, FriendsOf(session.Player!)) ? 0 : Texts.AlreadySeated;
            if (reason == 0)
                session.Send(new PlayerMessage.CreatePrivateRoomResp_1018());
            else
                session.Refuse(reason);
        }));

        hall.On<PlayerMessage.JoinPrivateRoomReq_1019>((session, request) => Do(session, (room, id, now) =>
        {
            var reason = room.Join(id, request.RoomNo, now);
            // SeatInNextGame also goes out as a refusal, though the table then expects the player.
            // Once they are admitted, SeatFound sends them the same response as here.
            if (reason == 0)
                session.Send(new PlayerMessage.JoinPrivateRoomResp_1019());
            else
                session.Refuse(reason);
        }));

        hall.On<PlayerMessage.CheckIntoGameReq_1016>((session, _) => Do(session, (room, id, now) =>
        {
            // The answer comes before Greet, which may give the player a seat and so send a
            // JoinPrivateRoomResp_1019 of its own.
            session.Send(WhereIs(room, id, now));
            room.Greet(id, now);
        }));

        hall.On<GameEngineMessage.EngineIntoGameReq_100002>((session, _) => Do(session, (room, id, now) => room.Enter(id, now)));
        hall.On<GameEngineMessage.PlayerExitGameReq_100003>((session, _) => Do(session, (room, id, now) =>
        {
            room.Leave(id, now);
            session.Send(new GameEngineMessage.PlayerExitGameResp_100003());
        }));

        hall.On<GameEngineMessage.EngineRoomOperateReq_100004>((session, request) => Do(session, (room, id, now) => Understand(() =>
        {
            if (request.Command == Table.Ready && IsTooLateForCup(room.TableOf(id), id))
            {
                session.Refuse(Texts.ModeClosed);
                session.Send(new GameEngineMessage.PlayerExitGameResp_100003());
                return;
            }
            // Gifts and talk need the session and the hall, so they are handled here. Everything
            // else goes to the room, even without a table: it leads a Ready without one back to
            // the lobby.
            if (request.Command is not (Gifts.Command or TableTalk.Command))
            {
                room.Operate(id, request.Command, request.MsgDataPlayerOperateCommand, now);
            }
            else if (room.TableOf(id) is not { } table)
            {
                return;
            }
            else if (request.Command == TableTalk.Command)
            {
                talk.Say(session, table,
                    PlayerOperateCommandMessage.ChatReq_6.Parser.ParseFrom(request.MsgDataPlayerOperateCommand).Content);
            }
            else
            {
                gifts.Give(session, table, PlayerOperateCommandMessage.GiveGiftReq_9.Parser.ParseFrom(request.MsgDataPlayerOperateCommand));
            }
        })));

        // A new login has not entered its table yet, so it counts as a cut line too. A search of
        // one player ends but is remembered for a minute, and EngineIntoGameReq_100002 starts it
        // again.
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

    void Match(Session session, PlayerMessage.StartMatchingReq_1002 request, CardRoom room, DateTimeOffset now)
    {
        var (player, playType) = (session.Player!, (PlayType)request.PlayType);
        // Without a table the left side is null, which differs from false, so the mode is checked;
        // likewise after a finished game. Only a running game gives false and skips the check, so
        // that its player gets back even when the mode has closed.
        if (room.TableOf(player.Id)?.IsOverFor(player.Id) != false && WhyClosed(player, playType) is { } reason)
        {
            session.Refuse(reason);
            return;
        }

        if (playType == PlayType.Cup)
        {
            foreach (var regular in hall.Regulars.All)
                regular.Guest.Info.CompetitionIntegral = cup.PointsOf(regular);
        }

        var company = request.InvitedId > 0 || playType == PlayType.UnionWar ? CompanyOf(player.Id, playType) : null;
        // Read before room.Match, which may add the party itself: afterwards even the first of a
        // team would count as awaited, and the partner would never be called.
        var isAwaited = room.IsAwaited(player.Id);
        // The mode found may differ from the one asked for, as a table the player still has comes
        // first. Match only notes the wish; the search begins with EngineIntoGameReq_100002.
        if (room.Match(player.Id, playType, now, company) is { } found)
        {
            // Whoever sets out first calls the other one.
            if (found == PlayType.UnionWar && !isAwaited && hall.Teams.Of(player.Id) is { } team)
                hall.SessionOf(team.PartnerOf(player.Id))?.Send(new PlayerMessage.notifyPlayerStartResp_1595 { PlayType = (int)found });
            session.Send(new PlayerMessage.StartMatchingResp_1002 { GsServerId = GameServer });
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
        PlayType.BossFight => !hall.Master.IsOpen ? Texts.ModeClosed
            : hall.Master.MayTry(player) ? null
            : Texts.NoTriesLeft,
        PlayType.UnionWar => !WarHours.AreOn(hall) ? Texts.ModeClosed
            : hall.Associations.Of(player.Id) == null ? Texts.NoAssociation
            : !hall.Associations.War.HasPartner(player.Id) ? Texts.PartnerElsewhere
            : hall.IsAtTable(hall.Teams.Of(player.Id)!.PartnerOf(player.Id)) ? Texts.PartnerAtTable : null,
        _ => Texts.ModeClosed,
    };

    /// <summary>Games of the cup that have begun are played to the end, but none follows once it is closed.</summary>
    bool IsTooLateForCup(Table? table, string playerId) => table?.PlayType == PlayType.Cup && table.IsOverFor(playerId) && !cup.IsOpen;

    /// <summary>Who sits down with a player: their team, and in a war the regulars whom they meet there.</summary>
    (IReadOnlyList<string>, IReadOnlyList<Regular>)? CompanyOf(string playerId, PlayType playType)
    {
        if (hall.Teams.Of(playerId) is not { } team)
            return null;
        // Find gives null for members who are no regulars, and OfType drops those. A team of
        // player A and regular R thus becomes people [A] and regulars [R], so that nobody waits
        // for R to enter.
        var regulars = team.Members.Select(hall.Regulars.Find).OfType<Regular>().ToArray();
        var opponents = playType == PlayType.UnionWar ? hall.Associations.War.FindOpponents(playerId) : [];
        return ([.. team.Members.Except(regulars.Select(regular => regular.Id))], [.. regulars, .. opponents]);
    }

    /// <summary>The regulars whom a player follows, the oldest friends first.</summary>
    IEnumerable<Regular> FriendsOf(Player player) =>
        player.State<Relations>().Own.Where(relation => relation.Type == RelationType.Followed)
            .Select(relation => hall.Regulars.Find(relation.Id)).OfType<Regular>();

    /// <summary>
    /// A table whose game is over doesn't count as playing; without a queue either, the answer
    /// stays empty.
    /// </summary>
    static PlayerMessage.CheckIntoGameResp_1016 WhereIs(CardRoom room, string playerId, DateTimeOffset now) =>
        room.TableOf(playerId) is { IsPlaying: true } table ? new() { State = Whereabouts.Playing, PlayType = (int)table.PlayType }
            : room.QueueOf(playerId, now) is { } wish ? new() { State = Whereabouts.Searching, PlayType = (int)wish }
            : new();

    CardRoom OpenRoom()
    {
        var settings = TableSettings.Of(hall.Tables, hall.Ledger.Levels);
        var opened = new CardRoom(settings, hall.Regulars, new TableHost(hall, new(hall, settings, cup), cup, talk), hall.Random);
        opened.SeatFound += id => hall.SessionOf(id)?.Send(new PlayerMessage.JoinPrivateRoomResp_1019());
        // The first person stands for all, since a party is made from one team. If that team is
        // gone by now, nothing is noted.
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
        // The alarm goes first, so that no Continue is left to run on tables that are finished.
        alarm?.Dispose();
        if (room.IsValueCreated)
            room.Value.Finish(hall.Clock.GetUtcNow());
    }

    /// <summary>
    /// The session must have a player. The whole action works with a single time.
    /// </summary>
    void Do(Session session, Action<CardRoom, string, DateTimeOffset> action)
    {
        action(room.Value, session.Player!.Id, hall.Clock.GetUtcNow());
        SetAlarm();
    }

    void SetAlarm()
    {
        alarm?.Dispose();
        // A moment already past gives a negative wait: 200 ms ago becomes -200 ms, which is raised
        // to zero.
        var wait = room.Value.NextMoment - hall.Clock.GetUtcNow();
        alarm = wait is null ? null : hall.After(wait.Value > TimeSpan.Zero ? wait.Value : TimeSpan.Zero, Continue);
    }

    void Continue()
    {
        try
        {
            room.Value.Continue(hall.Clock.GetUtcNow());
            SetAlarm();
        }
        catch (Exception failure)
        {
            // Where a result can't be written, on a full disk for one, the table tries again.
            // Of what fails nobody hears, so the reason is work of its own.
            if (failure is SqliteException)
            {
                // The list is drawn up now, while the posted work runs later, when other players
                // may be at the tables.
                var waiting = hall.LoggedInSessions.Where(session => hall.IsPlaying(session.Player!.Id)).ToList();
                hall.Post(() => waiting.ForEach(session => session.Refuse(Texts.NotWritten)));
            }
            // The failure has skipped SetAlarm, so without this alarm the tables would stand still
            // until somebody's next request.
            alarm = hall.After(BetweenTries, Continue);
            throw;
        }
    }
}
