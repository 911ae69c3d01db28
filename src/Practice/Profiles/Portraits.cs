/*
 * Builds the card that a player sees when looking at somebody, and the list of that person's pets.
 * The id is looked up among accounts, then regulars, then companions of the ballot box, and each
 * kind has its own way to a card. Accounts are described from their record and state, regulars
 * from the collection and their diary, and companions by way of a regular made up for the moment.
 * Association, wishes and the week's games are added afterwards for regulars only.
 */
using Game.Data;
using Practice.Accounts;
using Practice.CardTable;
using Practice.ComputerPlayers;
using Practice.Dressing;
using Practice.Gateway;
using Practice.Hall;
using Practice.Social;
using Practice.Yard;

namespace Practice.Profiles;

/// <summary>Tells players about one another.</summary>
sealed class Portraits : IFeature
{
    public void Listen(HallLoop hall)
    {
        var collection = new Collection(hall.Tables, hall.PetBook);
        var wishes = new RegularsWishes(hall);
        // Read at the first look at a regular and kept from then on. Single throws unless exactly
        // one room has this type.
        var baseScore = new Lazy<long>(() => hall.Tables.Read<RoomRuleData>().Single(room => room.type == RoomRuleData.Played).endPoints);

        hall.On<PlayerMessage.GetOhterPlayerInfoReq_1010>((session, request) =>
        {
            // Looked up apart from the card, because the steps after it need the regular as well;
            // for a companion it is null and they are skipped.
            var regular = hall.Regulars.Find(request.PlayerId);
            var other = hall.Accounts.Find(request.PlayerId) is { } player ? Describe(hall, player)
                : regular != null ? collection.Describe(regular, hall.Diary.CareerOf(regular), hall.People.IsIn(regular))
                : hall.BallotBox.FindCompanion(request.PlayerId) is { } companion ? Describe(hall, collection, companion, request.PlayerId)
                : null;
            if (other == null)
            {
                session.Refuse(Texts.NobodyToShow);
                return;
            }

            if (regular != null && hall.Associations.Of(regular.Id) is { } association)
            {
                other.MsgAssociation = new()
                {
                    AssociationId = association.Id,
                    AssociationName = association.Name,
                    IconId = association.Emblem,
                };
            }
            if (regular != null)
            {
                AddGames(hall, other, regular, baseScore.Value);
                other.WishData.AddRange(wishes.Of(regular, session.Player!));
                // The asking player's own follow is added to the number that the regular's card
                // brings along.
                if (session.Player!.State<Relations>().TypeOf(regular.Id) == RelationType.Followed)
                    other.Concern++;
            }

            // Only the owner learns how many beads there are.
            other.Subsidy = request.PlayerId == session.Player!.Id ? session.Player.Record.PetCoin : 0;
            session.Send(new PlayerMessage.GetOhterPlayerInfoResp_1010 { MsgOhterPlayer = other });
        });

        // Somebody who is neither an account nor a regular, a companion for instance, gets an
        // empty list instead of a refusal.
        hall.On<PetMessage.GetOtherPetListReq_8111>((session, request) => session.Send(new PetMessage.GetOtherPetListResp_8111
        {
            PlayerId = request.PlayerId,
            MsgPets =
            {
                hall.Accounts.Find(request.PlayerId) is { } player ? Frame.Fitting(Pets.BestFirst(player).Select(PetBook.DescribeToOthers))
                    : hall.Regulars.Find(request.PlayerId) is { } regular ? collection.PetsOf(regular)
                    : [],
            },
        }));
    }

    /// <summary>One can look at the people of the house as at any regular.</summary>
    static PlayerMessage.MsgOhterPlayer Describe(HallLoop hall, Collection collection, RoleData companion, string id)
    {
        var figure = hall.Tables.Rows<RoleFigureData>().GetValueOrDefault(companion.id);
        // This regular serves for one card and is not added to the hall's regulars. Without a row
        // of figures it has no looks of its own and 0 for a pet.
        var regular = new Regular(
            companion.id, companion.nameF, companion, hall.Diary.CareerOf,
            figure == null ? null : Looks.Of(figure), figure?.pet ?? 0);
        var card = collection.Describe(regular, hall.Diary.CareerOf(regular), isIn: true);
        // The card must carry the id that the client asked for, by which the votes are counted
        // too.
        card.Id = id;
        card.Signature = companion.introduceF;
        card.UseHeadBoxId = 0;
        card.Voite.Add(hall.BallotBox.VotesFor(id));
        return card;
    }

    /// <summary>What this week has brought a regular, by their diary.</summary>
    static void AddGames(HallLoop hall, PlayerMessage.MsgOhterPlayer card, Regular regular, long baseScore)
    {
        // Of all that are beaten, some have lost their last coin.
        const int WinsForBroke = 40;
        // Takes the days from Monday up to today: on a Wednesday these are three, on a Sunday all
        // seven.
        var games = Enumerable.Range(0, 7)
            .Select(days => hall.MidnightOf(hall.Monday, days)).TakeWhile(day => day <= hall.Today)
            .SelectMany(day => hall.Diary.GamesOn(regular, day)).ToList();
        (card.WeekJuNum, card.WeekWinJuNum) = (games.Count, games.Count(game => game.HasWon));
        // The 0 keeps Max from throwing in a week without games, and keeps a week of losses from
        // showing a negative win. Scores of -3, 2 and 5 at a base of 100 give 500.
        card.OneJuMoney = baseScore * games.Select(game => game.Score).Append(0).Max();
        // Whole numbers only: 30, 25 and 30 wins make 85, which gives 2, and fewer than 40 give 0.
        // The wins must already be on the card, so this works only after the collection has
        // described the regular.
        card.BreakdownCount = (card.WinJuNumTwo + card.WinJuNumTwoVsTwo + card.WinJuNumFour) / WinsForBroke;
    }

    static PlayerMessage.MsgOhterPlayer Describe(HallLoop hall, Player player)
    {
        var other = PlayerMessage.MsgOhterPlayer.Of(player.Record);
        other.Ioc = hall.People.HeadOf(player);
        // The record may still hold the gifts of an earlier week; then the card shows none.
        if (!player.State<Gifts.GiftWeek>().IsNow(hall))
        {
            other.WeekCharm = 0;
            other.MsgWeekGiftData.Clear();
        }

        var roles = player.State<HeldRoles>();
        // If the player doesn't hold the role that the record names, the card goes out without its
        // model and clothing.
        if (roles.Find(role => role.Id == other.CreateRoleId)?.ToMessage(hall.Now) is { } figure)
        {
            other.CreateRoleModelData = figure.ModelData;
            other.CreateRoleClothing.AddRange(figure.MsgClothing);
        }
        // Roles whose time is up are left out, and one that ends exactly now counts as over.
        other.Roles.AddRange(roles
            .Where(role => !(role.EndTime <= hall.Now)).Select(role => role.ToMessage(hall.Now))
            .Select(role => new PlayerMessage.MsgOtherRole
            {
                Id = role.Id,
                Star = role.Star,
                MsgSkillCardGrooves = { role.MsgSkillCardGrooves },
            }));
        // Comes after the roles have been added, since it fills in the places of those roles too.
        ShowCards(other, player.State<HeldCards>());
        if (player.State<HeldPets>().Find(player.Record.PetFightId) is { } pet)
            other.Pet = PetBook.DescribeToOthers(pet);

        other.WeekJuNum = hall.Deeds.Count(player, Deed.Games, hall.Monday);
        other.WeekWinJuNum = hall.Deeds.Count(player, Deed.Wins, hall.Monday);
        // Asked for without a first day, unlike the two counts above, so it isn't bound to this
        // week. A regular's card shows the best of this week here.
        other.OneJuMoney = hall.Deeds.Count(player, Deed.LargestWin);
        other.ComplaintCount = player.State<LetterBox.Reputation>().Complaints;
        other.IsOnline = hall.SessionOf(player.Id) != null;
        return other;
    }

    /// <summary>Others don't know the player's cards by their numbers: each place brings its card along.</summary>
    static void ShowCards(PlayerMessage.MsgOhterPlayer other, HeldCards held)
    {
        // Until here it is the role of the stored record, which keeps the numbers alone.
        other.MsgRole = other.MsgRole?.Clone();
        // Covers the places of all listed roles and of the record's own role, if there is one. A
        // place whose number matches no held card gets null. Writing to the places is why the
        // stored role is cloned first: otherwise the cards would end up in the player's record.
        foreach (var place in other.Roles.SelectMany(role => role.MsgSkillCardGrooves).Concat(other.MsgRole?.MsgSkillCardGrooves ?? []))
            place.Skill = held.Cards.Find(card => card.Number == place.SkillCardId)?.ToMessage();
    }
}
