using Game.Data;
using Practice.Accounts;
using Practice.CardTable;
using Practice.Companions;
using Practice.Yard;

namespace Practice.ComputerPlayers;

/// <summary>A regular of the tea house, whom the server plays. Fortune and manner follow from their number.</summary>
public sealed class Regular : IHousePlayer
{
    const int EaseSteps = 3;

    /// <summary>Portrait frames that anybody can have; the others come with memberships.</summary>
    const int CommonFrames = 6;

    readonly Func<Regular, Career> careerOf;
    readonly int taste;
    Guest guest;

    /// <param name="careerOf">Tells what their evenings have made of them.</param>
    /// <param name="companion">Who stands by them with skills.</param>
    /// <param name="looks">Without them they sit there as anybody.</param>
    /// <param name="pet">The kind of their pet; 0 is none.</param>
    /// <param name="furniture">What there is, by kind; they have a piece of each.</param>
    public Regular(
        int number, string name, RoleData companion, Func<Regular, Career> careerOf,
        Looks? looks = null, int pet = 0, RoleBook? book = null, PetBook? pets = null, IReadOnlyList<int[]>? furniture = null)
    {
        Number = number;
        this.careerOf = careerOf;
        Face = looks?.Face ?? number;

        var nature = new Random(number);
        Ease = 0.2 * (number % EaseSteps + 1);
        var star = nature.Next(1, 11);
        taste = nature.Next(0, 50) * 20;

        guest = new(new()
        {
            // The letter tells regulars from players.
            PlayerId = $"N{10_000_000 + number * 1_234_567}",
            PlayerName = name,
            CreateRoleId = companion.sex,
            MsgRoleInfo = new() { Id = companion.id, Star = star },
            Ioc = looks?.Head ?? $"{companion.id}",
            CreateRoleModelData = FigureShape.Any(nature, looks?.HairColor, looks?.SkinColor, looks?.Shape ?? ""),
            PetFightTId = pet,
            UseHeadBoxId = number % 2 == 0 ? 0 : number / 2 % CommonFrames + 1,
            CreateRoleClothing = { (looks?.Clothes ?? []).Select(id => new MsgDataMessage.MsgClothing { Id = id }) },
        })
        {
            Skills = book == null ? [] : [.. new[]
            {
                book.SkillOf(companion.id, star),
                book.SkillOfCard(CardOf(number), level: number % 3 + 1),
            }.OfType<TableSkill>()],
            Furniture = [.. (furniture ?? []).Select((pieces, kind) => pieces[new Random(number * 10 + kind).Next(pieces.Length)])],
        };

        if (pet == 0 || book == null || pets == null)
            return;
        Pet = pets.BearLongAgo(pet, new(number + 2000));
        guest = guest.With(Pet, pets, book);
    }

    public int Number { get; }

    public string Id => guest.Id;

    /// <summary>Who stands by them; what they say goes by that, too.</summary>
    public int Companion => guest.Info.MsgRoleInfo.Id;

    /// <summary>Nobody sits at a table with somebody of the same face.</summary>
    public int Face { get; }

    /// <summary>What newcomers may enter to have been invited by them.</summary>
    public string InvitationCode => $"TEA{Number + 1:000}";

    /// <summary>Fills the gaps of a saying with what only they can put there.</summary>
    public string Complete(string saying) => saying.Replace("{name}", guest.Info.PlayerName).Replace("{code}", InvitationCode);

    /// <summary>Every twelfth plays from dusk to dawn.</summary>
    public bool IsKeen => Number % 12 == 3;

    public double Ease { get; }

    public Guest Guest
    {
        get
        {
            var (career, info) = (careerOf(this), guest.Info);
            info.Lv = career.Level;
            info.Exp = 0;
            info.SumJuNum = career.Games;
            info.Money = career.Gold;
            info.TotalTrophyNum = career.Trophies;
            info.TrophyLv = career.TrophyLevel;
            info.Charm = career.Charm;
            info.Glamour = Math.Max(0, taste + career.Charm);
            return guest;
        }
    }

    /// <summary>The one at their side.</summary>
    public HeldPet? Pet { get; }

    /// <summary>Each carries one of the twelve cards.</summary>
    static int CardOf(int number) => 301 + number % 12;

    /// <remarks>What the game has brought stands in the diary.</remarks>
    public void Remember(Guest afterGame) => guest = afterGame;
}
