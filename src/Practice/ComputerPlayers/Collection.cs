/*
 * Builds what others see of a regular: the card, companions, honour and pets. Nothing drawn is
 * stored; each draw comes from a Random seeded with the regular's number plus a fixed offset.
 * Describe passes one generator through AddGifts and AddRoles, while PetsOf and CompanionsOf start
 * their own, so that HonourOf counts the same companions as the card shows. An added, removed or
 * moved draw changes all that follow it in the same generator, and with it what players have
 * already seen.
 */
using System.Text.Json;
using Game.Data;
using Game.Fight;
using Practice.Accounts;
using Practice.CardTable;
using Practice.Files;
using Practice.Yard;

namespace Practice.ComputerPlayers;

/// <summary>What each regular has gathered in all the evenings: it follows from their number, so that it is always the same.</summary>
public sealed class Collection(GameTables tables, PetBook book)
{
    const int GamesForStar = 150, LastStar = 20;

    /// <summary>Hands to be proud of, by their kind.</summary>
    static readonly (CardCategory Kind, int[] Cards)[] greatHands =
    [
        (CardCategory.Flush, [16, 19, 22, 24, 26]), (CardCategory.FullHouse, [9, 22, 48, 12, 51]),
        (CardCategory.FourOfAKind, [5, 18, 31, 44, 1]), (CardCategory.StraightFlush, [48, 49, 50, 51, 52]),
    ];

    static readonly string[] signatures = [.. Sayings.OfHouse.For(0, "signature")];

    readonly Lazy<RoleData[]> companions = new(() => [.. tables.Read<RoleData>().Where(role => role.isValid == 1 && !role.create)]);
    /// <summary>
    /// The text search comes first, so that only scripts which mention charm are parsed. Those need
    /// a whole number of that name at the top level, or reading the gifts throws.
    /// </summary>
    readonly Lazy<(int Id, int Charm)[]> gifts = new(() => [.. tables.Read<ItemData>().Where(item => item.funScript.Contains("\"charm\""))
        .Select(item => (item.id, JsonDocument.Parse(item.funScript).RootElement.GetProperty("charm").GetInt32()))]);
    readonly Lazy<PetData[]> pets = new(() => [.. tables.Read<PetData>()]);

    public PlayerMessage.MsgOhterPlayer Describe(Regular regular, Career career, bool isIn)
    {
        var info = regular.Guest.Info;
        // The offsets keep the generators apart: regular 5 draws the card from 1005, pets from
        // 2005 and companions from 4005.
        var (nature, wins) = (new Random(regular.Number + 1000), career.Wins);
        // The last of the three win counts takes the rest, so that they add up despite rounding:
        // 100 wins become 20, 12 and 68.
        var card = new PlayerMessage.MsgOhterPlayer
        {
            Id = info.PlayerId,
            Name = info.PlayerName,
            Lv = info.Lv,
            Ioc = info.Ioc,
            Money = info.Money,
            SumJuNum = info.SumJuNum,
            WinJuNumTwo = wins / 5,
            WinJuNumTwoVsTwo = wins / 8,
            WinJuNumFour = wins - wins / 5 - wins / 8,
            TotalTrophyNum = info.TotalTrophyNum,
            Concern = nature.Next(4, 1200),
            Glamour = info.Glamour,
            CreateRoleId = info.CreateRoleId,
            CreateRoleModelData = info.CreateRoleModelData,
            CreateRoleClothing =
            {
                info.CreateRoleClothing.Select(worn => new PlayerMessage.MsgClothing { Type = worn.Type, Id = worn.Id }),
            },
            PetFightTId = info.PetFightTId,
            UseHeadBoxId = info.UseHeadBoxId,
            GiftShow = nature.Next(5) == 0 ? 1 : 0,
            IsOnline = isIn,
            Signature = signatures[regular.Number % signatures.Length],
        };

        AddGifts(card, nature, ofPlayers: info.Charm);
        AddRoles(card, regular, career.Games, nature);
        // Needs AddGifts to have run, since the titles depend on the charm it puts on the card.
        card.NewTitleId = Honours.TitlesFor(new()
        {
            SumJuNum = card.SumJuNum,
            WinJuNum = wins,
            Charm = card.Charm,
            TotalTrophyNum = card.TotalTrophyNum,
            Lv = card.Lv,
        }).Last();

        var (kind, hand) = greatHands[nature.Next(greatHands.Length)];
        card.MsgDaHuPaiData = BestHand.Of(kind, hand);
        card.Pet = PetsOf(regular).FirstOrDefault();
        return card;
    }

    /// <summary>What their companions count together.</summary>
    public int HonourOf(Regular regular, Career career, Companions.RoleBook roles) =>
        CompanionsOf(regular, career.Games).Sum(role => roles.HonourOf(role.Id, role.Star));

    /// <summary>The pet at their side comes first.</summary>
    public IReadOnlyList<PetMessage.MsgSimplePet> PetsOf(Regular regular)
    {
        var nature = new Random(regular.Number + 2000);
        // The kind at their side is left out, so that it doesn't appear twice. The argument of
        // Take, 1 to 4, is drawn before the sort keys, because OrderBy waits until the list is
        // read.
        var others = pets.Value.Where(kind => kind.id != regular.Pet?.Kind).OrderBy(_ => nature.Next()).Take(nature.Next(1, 5))
            .Select(kind => book.BearLongAgo(kind.id, nature));
        return
        [
            .. others.Prepend(regular.Pet).OfType<HeldPet>().Select((pet, place) =>
            {
                // Ids follow the place in this list from 1, so a pet at their side has 1. Without
                // one, OfType drops the null and the first of the others gets it.
                pet.Id = place + 1;
                return PetBook.DescribeToOthers(pet);
            }),
        ];
    }

    /// <summary>All gifts together have made them no more charming than they are.</summary>
    void AddGifts(PlayerMessage.MsgOhterPlayer card, Random nature, long ofPlayers)
    {
        // What players gave is set aside here and added again at the end, so the drawn gifts only
        // have to account for the rest.
        var left = card.Glamour - ofPlayers;
        foreach (var (id, charm) in gifts.Value.OrderBy(_ => nature.Next()).Take(nature.Next(3, 9)))
        {
            // Each kind leaves half for those that follow.
            var count = (int)Math.Min(nature.Next(2, 60), charm > 0 ? left / 2 / charm : int.MaxValue);
            // Of 10 pieces, 1 to 5 can be of this week. For a count of 1 or 0, Next(1, 1) gives 1;
            // the 0 is then skipped below.
            var ofThisWeek = nature.Next(2) == 0 ? 0 : nature.Next(1, 1 + count / 2);
            // Only now, so that the rest of the card is drawn as ever, whatever was given.
            if (count == 0)
                continue;
            // With 1000 left and a charm of 10, at most 1000 / 2 / 10 = 50 pieces are given. They
            // leave 500, so the next kind with that charm stops at 25.
            left -= count * charm;
            card.MsgGiftData.Add(new PlayerMessage.MsgGiftData { ItemId = id, ItemNum = count });
            if (ofThisWeek > 0)
                card.MsgWeekGiftData.Add(new PlayerMessage.MsgGiftData { ItemId = id, ItemNum = ofThisWeek });
            card.Charm += count * charm;
            card.WeekCharm += ofThisWeek * charm;
        }
        // Gifts with a charm below zero can pull the sum down, but the card never shows less than
        // 0.
        card.Charm = Math.Max(0, card.Charm + ofPlayers);
        card.WeekCharm = Math.Max(0, card.WeekCharm);
    }

    void AddRoles(PlayerMessage.MsgOhterPlayer card, Regular regular, int games, Random nature)
    {
        card.Roles.AddRange(CompanionsOf(regular, games).Select(role =>
            new PlayerMessage.MsgOtherRole { Id = role.Id, Star = role.Star, MsgSkillCardGrooves = { Skills(nature) } }));
        // Repeats the first role instead of drawing again, so both places show the same skills.
        // CompanionsOf puts the one at their side first, so there is at least one.
        card.MsgRole = new()
        {
            Id = card.Roles[0].Id,
            Star = card.Roles[0].Star,
            MsgSkillCardGrooves = { card.Roles[0].MsgSkillCardGrooves },
        };
    }

    /// <summary>The companion at their side comes first. The others gain stars in turn, the more evenings the more.</summary>
    IEnumerable<(int Id, int Star)> CompanionsOf(Regular regular, int games)
    {
        var (nature, face) = (new Random(regular.Number + 4000), regular.Guest.Info.MsgRoleInfo);
        var others = companions.Value.Where(role => role.id != face.Id).OrderBy(_ => nature.Next()).Take(nature.Next(2, 7)).ToArray();
        // With 1000 games and four others, 1000 / 150 = 6, and (6 + place) / 4 adds 1, 1, 2 and 2
        // stars to a start of 1 to 5, up to LastStar. The stars are drawn while the result is
        // read, so read it only once: a second pass would draw others.
        return others
            .Select((role, place) => (role.id, Math.Min(LastStar, nature.Next(1, 6) + (games / GamesForStar + place) / others.Length)))
            .Prepend((face.Id, face.Star));
    }

    /// <summary>A card for a tool, and one for a function; the numbers are those of the card table.</summary>
    static IEnumerable<PlayerMessage.MsgSkillCardGrooves> Skills(Random nature)
    {
        // Next leaves out its upper bound: templates run from 301 to 306 here and from 307 to 312
        // below, levels from 1 to 5.
        yield return new() { Type = SkillCardType.Tool, Skill = new() { TemplateId = nature.Next(301, 307), Lv = nature.Next(1, 6) } };
        yield return new() { Type = SkillCardType.Function, Skill = new() { TemplateId = nature.Next(307, 313), Lv = nature.Next(1, 6) } };
    }
}
