/*
 * Answers the requests of players about their pets, with handlers that Listen registers on the
 * hall. The pets lie in the player's HeldPets, while the one taken along is named in the player's
 * record. Each handler that changes pets refuses with a text on the first check that fails, and
 * takes the payment last, so that nothing is charged for a refused request and nothing changes
 * without payment. Prices, levels and descriptions come from the hall's PetBook.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Gateway;
using Practice.Hall;

namespace Practice.Yard;

/// <summary>The yard: players look after their pets, let them go, and take one along.</summary>
sealed class Pets : IFeature
{
    HallLoop hall = null!;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        hall.LoggedIn += session => LeaveUnknownAtHome(session.Player!);
        // Fitting gets the pets best first; the sorting by id comes only after it, so the reply
        // doesn't show that order.
        hall.On<PetMessage.GetPetListReq_8101>((session, _) =>
            session.Send(new PetMessage.GetPetListResp_8101
            {
                MsgPets = { Frame.Fitting(BestFirst(session.Player!).Select(hall.PetBook.Describe)).OrderBy(pet => pet.Id) },
            }));
        hall.On<PetMessage.PetCollectReq_8108>((session, _) =>
            session.Send(new PetMessage.PetCollectResp_8108 { Ids = { session.Player!.State<HeldPets>().Kinds } }));
        hall.On<PetMessage.PetUpLevelReq_8102>(Raise);
        hall.On<PetMessage.PetReleaseReq_8104>(Release);
        hall.On<PetMessage.PetFightReq_8107>(TakeAlong);
    }

    /// <summary>With a pet of a kind that damaged accounts have made up nobody could sit down at a table.</summary>
    void LeaveUnknownAtHome(Player player)
    {
        // Only a held pet whose kind has no row is sent home; PetBook looks up the quality, and
        // with it the level, by that row.
        if (player.State<HeldPets>().Find(player.Record.PetFightId) is { } pet && !hall.Tables.Rows<PetData>().ContainsKey(pet.Kind))
            player.Record.PetFightId = PetAlong.Nobody;
    }

    /// <summary>The one at the player's side comes before all others.</summary>
    internal static IEnumerable<HeldPet> BestFirst(Player player) => player.State<HeldPets>().All
        .OrderByDescending(pet => pet.Id == player.Record.PetFightId).ThenByDescending(pet => pet.Level).ThenByDescending(pet => pet.Id);

    /// <summary>
    /// Sells exactly one level. The price takes account of the experience gained so far, which is
    /// why that starts again from 0. The check for a grown pet must come before the payment, as it
    /// alone keeps the level within the maximum of its quality.
    /// </summary>
    void Raise(Session session, PetMessage.PetUpLevelReq_8102 request)
    {
        var book = hall.PetBook;
        if (session.Player!.State<HeldPets>().Find(request.Id) is not { } pet)
        {
            session.Refuse(Texts.NotOwned);
        }
        else if (hall.IsPlaying(session.Player.Id))
        {
            session.Refuse(Texts.AlreadySeated);
        }
        else if (book.IsGrown(pet))
        {
            session.Refuse(Texts.TopLevel);
        }
        else if (hall.Ledger.Pay(session,
            PetPrice.OfLevel(book.Level(pet), pet.Exp, request.IsCostItem ? book.Settings.petLevelCostItem : 0), request.IsCostJewel))
        {
            (pet.Level, pet.Exp) = (pet.Level + 1, 0);
            hall.Deeds.Note(session.Player, Deed.PetLevels);
            session.Send(new PetMessage.PetUpLevelResp_8102 { MsgPet = book.Describe(pet) });
        }
    }

    /// <summary>One pet always stays.</summary>
    void Release(Session session, PetMessage.PetReleaseReq_8104 request)
    {
        var (player, book) = (session.Player!, hall.PetBook);
        var pets = player.State<HeldPets>();
        // An id sent twice counts once. One lookup more than there are pets is enough: with 3
        // pets, a fourth different id must be unknown, however many follow.
        var leaving = request.Id.Distinct().Take(pets.All.Count + 1).Select(pets.Find).ToList();

        // Must stay the first check, since the later steps take every entry for a real pet.
        if (leaving.Contains(null))
        {
            session.Refuse(Texts.NotOwned);
        }
        else if (request.Id.Contains(player.Record.PetFightId))
        {
            session.Refuse(Texts.PetTakenAlong);
        }
        else if (leaving.Count == 0 || leaving.Count == pets.All.Count)
        {
            // Of 3 pets, 1 or 2 may leave, but not 0 or 3.
            session.Refuse(Texts.TooFewPets);
        }
        else if (hall.Ledger.Pay(session,
            leaving.SelectMany(pet => Reward.ReadAll(book.Quality(book.QualityOf(pet!)).releaseCost)), request.IsCostJewel))
        {
            // The cost above depends on the quality alone, but what a pet leaves behind also on
            // its level.
            var left = hall.Ledger.Give(player, leaving.SelectMany(pet => Reward.ReadAll(book.Level(pet!).dismissItems)));
            pets.All.RemoveAll(leaving.Contains);
            session.Send(new PetMessage.PetReleaseResp_8104
            {
                MsgDropInfo =
                {
                    left.Select(thing =>
                        new CommonMessage.MsgDropInfo { Type = thing.Type, Id = thing.Id, Num = thing.Num, Day = thing.Day }),
                },
            });
        }
    }

    /// <summary>
    /// Nobody finds no pet and is still a valid choice: it sets both id and kind to 0. They are
    /// written together, so that they speak of the same pet.
    /// </summary>
    void TakeAlong(Session session, PetMessage.PetFightReq_8107 request)
    {
        var player = session.Player!;
        var pet = player.State<HeldPets>().Find(request.Id);
        if (pet == null && request.Id != PetAlong.Nobody)
        {
            session.Refuse(Texts.NotOwned);
        }
        else if (hall.IsPlaying(player.Id))
        {
            session.Refuse(Texts.AlreadySeated);
        }
        else
        {
            (player.Record.PetFightId, player.Record.PetFightTId) = (pet?.Id ?? 0, pet?.Kind ?? 0);
            session.Send(new PetMessage.PetFightResp_8107 { Id = request.Id });
        }
    }
}
