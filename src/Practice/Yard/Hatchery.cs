/*
 * Lets eggs ripen in numbered nests, turns groups of grown pets into rewards, and brews potions
 * with a chance of success. The nest requests share one message, which Do passes on by its
 * ReqType; a task that returns true is answered with the nests, one that returns false isn't. Ripe
 * times are in milliseconds on the scale of hall.Now and are adjusted before each such request, so
 * the tasks see the adjusted ones. Brewing has a message of its own and touches no nest.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Clocks;
using Practice.Hall;

namespace Practice.Yard;

/// <summary>The warm loft: eggs ripen in their nests. Grown pets become an egg, and potions do with some luck.</summary>
sealed class Hatchery : IFeature
{
    /// <summary>A speckled egg holds a plain pet nine times in ten, else one of the next quality.</summary>
    const int Speckled = 1, PlainOfTen = 9;

    HallLoop hall = null!;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        hall.On<PetMessage.PetRebornReq_8106>(Brew);
        hall.On<PetMessage.PetComposeReq_8105>((session, request) =>
        {
            ShortenWaits(session.Player!.State<Nests>());
            if (Do(session, request))
            {
                session.Send(new PetMessage.PetComposeResp_8105
                {
                    ReqType = request.ReqType, Id = { request.Id }, EggId = request.EggId,
                    // Whoever looks sees all nests, whoever does something the one.
                    Eggs =
                    {
                        session.Player!.State<Nests>().Describe(hall.Now)
                            .Where(egg => (EggTask)request.ReqType == EggTask.Look || egg.EggId == request.EggId),
                    },
                });
            }
        });
    }

    bool Do(Session session, PetMessage.PetComposeReq_8105 request) => (EggTask)request.ReqType switch
    {
        EggTask.Look => true,
        EggTask.Compose => Compose(session, [.. request.Id]),
        EggTask.Break => Break(session, request.EggId),
        EggTask.Hurry => Hurry(session, request.EggId),
        EggTask.Lay => Lay(session, request.EggId, request.ItemId),
        _ => false,
    };

    /// <summary>
    /// The ids come as a set, so a pet that is named twice counts once and can't fill two places.
    /// </summary>
    bool Compose(Session session, HashSet<long> ids)
    {
        var (player, book) = (session.Player!, hall.PetBook);
        var yard = player.State<HeldPets>();
        var pets = yard.All.Where(pet => ids.Contains(pet.Id)).ToList();
        if (ids.Contains(player.Record.PetFightId))
            return Refuse(session, Texts.PetTakenAlong);
        var qualities = pets.Select(book.QualityOf).Distinct().ToList();
        // The ids must all be in the yard, share one quality, match the number which that quality
        // asks for, and be grown. If 5 are asked for and one of 5 ids is unknown, pets holds 4 and
        // the first test fails. An empty choice fails too, as it has no single quality. Nothing is
        // removed until all of this holds.
        if (pets.Count != ids.Count || qualities is not [var quality] || pets.Count != book.Quality(quality).num || !pets.All(book.IsGrown))
            return Refuse(session, Texts.TooFewPets);
        yard.All.RemoveAll(pets.Contains);
        var row = book.Quality(quality);
        hall.Ledger.Give(player, Reward.ReadAll(row.items).Concat(Reward.ReadAll(row.eggItem)));
        return true;
    }

    bool Break(Session session, int nest)
    {
        var nests = session.Player!.State<Nests>();
        if (!nests.TryGetValue(nest, out var egg))
            return Refuse(session, Texts.NotOwned);
        // An egg is ripe from the very millisecond of its time on; only a later time is refused.
        if (egg.Ripe > hall.Now)
            return Refuse(session, Texts.NotReached);
        nests.Remove(nest);
        // Only speckled eggs are drawn for: Next(10) gives 0 to 9, so 0 to 8 lead to quality 2 and
        // 9 leads to 3. Other eggs keep their own quality.
        var quality = egg.Quality != Speckled ? egg.Quality
            : hall.Random.Next(10) < PlainOfTen ? Speckled + 1
            : Speckled + 2;
        var kinds = hall.PetBook.KindsOf(quality).Select(kind => Reward.Pet(kind.id)).ToList();
        hall.News.TellOfLuck(session.Player.Record.Name, hall.Ledger.Give(session.Player, hall.Random.Pick(kinds)));
        return true;
    }

    bool Hurry(Session session, int nest)
    {
        var nests = session.Player!.State<Nests>();
        if (!nests.TryGetValue(nest, out var egg))
            return Refuse(session, Texts.NotOwned);
        // The price follows from the wait that is left, so it must be worked out before the ripe
        // time is overwritten below.
        if (!hall.Ledger.Pay(session, [Reward.Jewels(PetPrice.OfHurry(egg.Ripe - hall.Now))]))
            return false;
        // Break refuses only times later than now, so the egg can be opened at once.
        nests[nest] = egg with { Ripe = hall.Now };
        return true;
    }

    bool Lay(Session session, int nest, int item)
    {
        var nests = session.Player!.State<Nests>();
        // The nest must be free and numbered from 0 to petEggMaxNum - 1, so 0 to 3 if there are 4.
        // All this is tested before the egg is paid, so a wrong nest doesn't cost one.
        if (hall.PetBook.OfEgg(item) is not { } kind || nest < 0 || nest >= hall.PetBook.Settings.petEggMaxNum || nests.ContainsKey(nest))
            return Refuse(session, Texts.NotUsable);
        if (!hall.Ledger.Pay(session, [Reward.Item(item)]))
            return false;
        // The table gives minutes: an egg with a time of 60 ripens 3,600,000 milliseconds from
        // now.
        nests[nest] = new(kind.quality, hall.Now + (long)TimeFor(kind).TotalMilliseconds);
        return true;
    }

    /// <summary>Potions and gold are gone either way.</summary>
    void Brew(Session session, PetMessage.PetRebornReq_8106 request)
    {
        // At least one potion and at most the row's num can go in; the number decides the chance
        // below.
        if (!hall.Tables.Rows<PetRebornData>().TryGetValue((int)request.Id, out var row) || request.Num < 1 || request.Num > row.num)
        {
            session.Refuse(Texts.ItemMissing);
            return;
        }
        if (!hall.Ledger.Pay(session, [Reward.Item(row.itemId, request.Num), Reward.Gold(row.money)], request.IsCostJewel))
            return;
        // Next(100) gives 0 to 99, so a chance of 30 wins with 0 to 29, one of 0 never wins and
        // one of 100 always does.
        var succeeds = hall.Random.Next(100) < PetRebornData.ChanceOf(request.Num);
        if (succeeds)
            hall.Ledger.Give(session.Player!, Reward.ReadAll(hall.PetBook.Quality(row.quality).item));
        session.Send(new PetMessage.PetRebornResp_8106 { Id = request.Id, Num = request.Num, Suc = succeeds });
    }

    /// <summary>
    /// Works out each ripe time anew from the stored one and the time that the egg's quality takes
    /// in the table now, so a changed table also reaches eggs already laid. The loop runs over a
    /// copy, as it writes to the nests meanwhile.
    /// </summary>
    void ShortenWaits(Nests nests)
    {
        foreach (var (nest, egg) in nests.ToArray())
            nests[nest] = egg with { Ripe = hall.AtLatestIn(TimeFor(hall.PetBook.Quality(egg.Quality)), egg.Ripe) };
    }

    static TimeSpan TimeFor(PetQualityData kind) => TimeSpan.FromMinutes(kind.time);

    /// <summary>
    /// Returns false so that a task can refuse and end in one statement, which also keeps the
    /// caller from sending the nests.
    /// </summary>
    static bool Refuse(Session session, int text)
    {
        session.Refuse(text);
        return false;
    }
}
