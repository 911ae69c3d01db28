/*
 * Answers two questions about somebody else: what their card shows and which pets they have. For
 * the card an id is sought among the accounts, then the regulars, then the companions of the
 * ballot box, and the first hit decides how it is built. Accounts are described from their record
 * and held state, regulars by Collection, and companions by dressing them up as a regular first.
 * The handler then adds what depends on who is asking.
 */
using Game.Data;
using Practice.Accounts;
using Practice.ComputerPlayers;
using Practice.Dressing;
using Practice.Hall;
using Practice.Yard;

namespace Practice.Features;

/// <summary>Tells players about one another.</summary>
sealed class Portraits : IFeature
{
    public void Listen(HallLoop hall)
    {
        var collection = new Collection(hall.Tables, hall.PetBook);
        // Wishes depend on both sides, the regular and the player who looks, so they are added in
        // the handler and not by Collection.
        var wishes = new RegularsWishes(hall);
        hall.On<PlayerMessage.GetOhterPlayerInfoReq_1010>((session, request) =>
        {
            var regular = hall.Neighbours.Find(request.PlayerId);
            var other = hall.Accounts.Find(request.PlayerId) is { } player ? Describe(hall, player)
                : regular != null ? collection.Describe(regular, hall.Diary.CareerOf(regular).Wins, hall.People.IsIn(regular))
                : hall.BallotBox.FindCompanion(request.PlayerId) is { } companion ? Describe(hall, collection, companion, request.PlayerId) : null;
            if (other == null)
            {
                session.Refuse(Texts.NoSuchPlayer);
                return;
            }
            if (regular != null && hall.Associations.Of(regular.Id) is { } association)
                other.MsgAssociation = new() { AssociationId = association.Id, AssociationName = association.Name, IconId = association.Emblem };
            if (regular != null)
                other.WishData.AddRange(wishes.Of(regular, session.Player!));
            // Only the owner learns how many beads there are.
            other.Subsidy = request.PlayerId == session.Player!.Id ? session.Player.Record.PetCoin : 0;
            session.Send(new PlayerMessage.GetOhterPlayerInfoResp_1010 { MsgOhterPlayer = other });
        });
        // An id that is neither an account nor a regular gets an empty list here, whereas the card
        // request refuses it.
        hall.On<PetMessage.GetOtherPetListReq_8111>((session, request) => session.Send(new PetMessage.GetOtherPetListResp_8111
        {
            PlayerId = request.PlayerId,
            MsgPets = { hall.Accounts.Find(request.PlayerId) is { } player ? player.State<HeldPets>().All.Select(PetBook.DescribeToOthers)
                : hall.Neighbours.Find(request.PlayerId) is { } regular ? collection.PetsOf(regular) : [] },
        }));
    }

    /// <summary>One can look at the people of the house as at any regular.</summary>
    static PlayerMessage.MsgOhterPlayer Describe(HallLoop hall, Collection collection, RoleData companion, string id)
    {
        // A Neighbour made for this one answer, so that Collection can describe a companion. It is
        // numbered by the companion's row, and a missing figure row is passed on as the default.
        var regular = new Neighbour(companion.id, companion.nameF, companion, hall.Diary.CareerOf, hall.Tables.Rows<RoleFigureData>().GetValueOrDefault(companion.id));
        // Collection fills the card from the row, so the id the client asked for has to be put
        // back afterwards.
        var card = collection.Describe(regular, hall.Diary.CareerOf(regular).Wins, isIn: true);
        (card.Id, card.Signature, card.UseHeadBoxId) = (id, companion.introduceF, 0);
        card.Voite.Add(hall.BallotBox.VotesFor(id));
        return card;
    }

    static PlayerMessage.MsgOhterPlayer Describe(HallLoop hall, Player player)
    {
        var other = PlayerMessage.MsgOhterPlayer.Of(player.Record);
        var roles = player.State<HeldRoles>();
        // Model and clothes come from the held role that the record names as created; if it isn't
        // held, both stay as the record gave them.
        if (roles.Find(role => role.Id == other.CreateRoleId)?.ToMessage(hall.Now) is { } figure)
        {
            other.CreateRoleModelData = figure.ModelData;
            other.CreateRoleClothing.AddRange(figure.MsgClothing);
        }
        // Roles whose EndTime has been reached are left out. The comparison is negated so that an
        // EndTime of null, which compares as false, would keep the role. Only number, star and
        // skill cards are passed on.
        other.Roles.AddRange(roles.Where(role => !(role.EndTime <= hall.Now)).Select(role => role.ToMessage(hall.Now))
            .Select(role => new PlayerMessage.MsgOtherRole { Id = role.Id, Star = role.Star, MsgSkillCardGrooves = { role.MsgSkillCardGrooves } }));
        // No pet is shown unless the number in the record belongs to a pet the player holds.
        if (player.State<HeldPets>().Find(player.Record.PetFightId) is { } pet)
            other.Pet = PetBook.DescribeToOthers(pet);
        other.ComplaintCount = player.State<LetterBox.Reputation>().Complaints;
        other.IsOnline = hall.SessionOf(player.Id) != null;
        return other;
    }
}
