/*
 * Links the card tables to the rest of the house: a table asks it who its players are, and hands
 * it messages, laid groups and finished games. Find builds a Guest from a player's record and from
 * state kept elsewhere, such as effects, cup points, roles and pets. Table.Settle books the
 * results through it before the round is cleared, so a booking that throws leaves the game
 * unsettled. Welcome and OpponentIn do something only for a boss fight.
 */
using Game.Data;
using Game.Fight;
using Google.Protobuf;
using Practice.Accounts;
using Practice.Companions;
using Practice.ComputerPlayers;
using Practice.Hall;
using Practice.Yard;
using Protocol;

namespace Practice.CardTable;

/// <summary>Brings people to the card tables as the house knows them, and the house what happens there.</summary>
sealed class TableHost(HallLoop hall, GameBook book, CupStandings cup, TableTalk talk) : ITableHost
{
    /// <summary>The row of BuffData that newcomers get, and for how many days.</summary>
    const int CardCounterOfDay = 7, DaysForNewcomers = 7;

    /// <summary>
    /// Built when the first boss fight asks for it, then shared by later ones. His life is passed
    /// as a function, so it is read anew whenever it is asked for, not frozen here.
    /// </summary>
    readonly Lazy<OldMaster> master = new(() => new(
        hall.Master.Rules,
        hall.Tables.Read<RoleFigureData>().Find(figure => figure.id == hall.Master.Rules.bossRole),
        hall.RoleBook,
        () => hall.Master.Life));

    public Guest Find(string playerId)
    {
        var player = hall.Accounts.Find(playerId)!;
        var record = player.Record;
        // Comes before the guest is built, because it can change the held effects that the guest
        // takes over. Find is therefore not a mere read.
        var effects = EffectsOf(player);
        var role = record.MsgRole?.Id ?? record.CreateRoleId;
        // Looked up by the role the player was created with, even if role is another by now.
        // Without a match the model data is "" and the clothing empty.
        var figure = player.State<HeldRoles>().Find(held => held.Id == record.CreateRoleId);

        var guest = new Guest(new()
        {
            PlayerId = record.Id,
            PlayerName = record.Name,
            MsgRoleInfo = new() { Id = role, Star = record.MsgRole?.Star ?? 0 },
            Lv = Math.Max(1, record.Lv),
            Exp = record.Exp,
            Ioc = hall.People.HeadOf(player),
            UseHeadBoxId = record.UseHeadBoxId,
            Money = record.Money,
            CompetitionIntegral = cup.PointsOf(record.Id),
            SumJuNum = record.SumJuNum,
            Charm = record.Charm,
            TotalTrophyNum = record.TotalTrophyNum,
            TrophyLv = record.TrophyLv,
            CreateRoleId = record.CreateRoleId,
            CreateRoleModelData = figure?.ModelData ?? "",
            CreateRoleClothing =
            {
                figure?.Clothes.Select(worn => new MsgDataMessage.MsgClothing { Type = worn.Type, Id = worn.Id }) ?? [],
            },
            VoiceType = record.VoiceType,
            Glamour = record.Glamour,
        }, (int)record.ContinuousWinCount)
        {
            // Copied for this moment: Settlement looks for its gold, experience and bead effects
            // in this list, not in the player's live state.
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

    public void Send(string playerId, IMessage message) => hall.SessionOf(playerId)?.Send(message, FrameFormat.CardTable);

    public void Book(PlayedGame game) => book.Book(game);

    public void Watch(Table table, LaidGroup laid) => talk.Watch(table, laid);

    /// <summary>A game against the old master costs a try as soon as there is a table.</summary>
    public void Welcome(PlayType playType, IReadOnlyList<string> people)
    {
        // Only the first of the people pays the try, so a boss fight needs at least one.
        if (playType == PlayType.BossFight)
            hall.Master.TakeTry(hall.Accounts.Find(people[0])!);
    }

    public IHousePlayer? OpponentIn(PlayType playType) => playType == PlayType.BossFight ? master.Value : null;

    /// <summary>Newcomers see from their first game on which cards have been played, for some days.</summary>
    HeldEffects EffectsOf(Player player)
    {
        var (effects, older) = (player.State<HeldEffects>(), player.State<CardCounter>());
        // An older counter's end moves over once: with 500 there, the effect gets 500 and the
        // older one 0, so the next call passes this branch by. Otherwise a player without a
        // finished game gets the counter, unless the key is there already; Find may run often
        // before the first game ends.
        if (older.EndTime > 0)
            (effects[HeldEffects.CardCounter], older.EndTime) = (older.EndTime, 0);
        else if (player.Record.SumJuNum == 0 && !effects.ContainsKey(HeldEffects.CardCounter))
            hall.Ledger.Give(player, new Reward(ItemType.DATA_JSON_TYPE_BUFF, CardCounterOfDay, DaysForNewcomers));
        return effects;
    }
}
