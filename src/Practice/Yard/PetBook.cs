using System.Text.Json;
using Game.Data;
using Practice.Accounts;
using Practice.Files;

namespace Practice.Yard;

/// <summary>What the tables say of pets: their gifts, levels, eggs and prices.</summary>
public sealed class PetBook(GameTables tables)
{
    readonly Lazy<Dictionary<(int Quality, int Level), PetLevelData>> levels =
        new(() => tables.Read<PetLevelData>().ToDictionary(row => (row.quality, row.level)));
    readonly Lazy<ILookup<int, PetSkillData>> skills =
        new(() => tables.Read<PetSkillData>().OrderBy(row => row.level).ToLookup(row => row.petId));
    readonly Lazy<PetSettingData> settings = new(() => tables.Read<PetSettingData>().Last());
    readonly Lazy<IReadOnlyList<Reward>> pool = new(() => Reward.ReadAll(tables.Read<PetRecruitData>().Last().dropPools));

    public PetSettingData Settings => settings.Value;

    /// <summary>All pets that a call can bring, with their chances.</summary>
    public IReadOnlyList<Reward> Pool => pool.Value;

    public PetData Kind(int id) => tables.Row<PetData>(id);

    public IEnumerable<PetData> KindsOf(int quality) => tables.Rows<PetData>().Values.Where(kind => kind.quality == quality);

    public int QualityOf(HeldPet pet) => Kind(pet.Kind).quality;

    public PetQualityData Quality(int quality) => tables.Row<PetQualityData>(quality);

    public PetLevelData Level(HeldPet pet) => levels.Value[(QualityOf(pet), pet.Level)];

    public bool IsGrown(HeldPet pet) => pet.Level >= Quality(QualityOf(pet)).maxLv;

    /// <summary>The quality whose egg a thing is.</summary>
    public PetQualityData? OfEgg(int item) => tables.Rows<PetQualityData>().Values.FirstOrDefault(row => Reward.First(row.item).Id == item);

    /// <summary>The egg that everybody begins with.</summary>
    public IReadOnlyList<Reward> FirstEgg => Reward.ReadAll(tables.Rows<PetQualityData>().Values.FirstOrDefault()?.item ?? "");

    /// <summary>A new pet: each of its gifts lies anywhere in the range of its kind.</summary>
    public HeldPet Bear(int kind, int level, Random random)
    {
        var row = Kind(kind);
        return new()
        {
            Kind = kind, Level = Math.Clamp(level, 1, Quality(row.quality).maxLv),
            Atk = Draw(row.atk), Agile = Draw(row.agile), Intelligence = Draw(row.intelligence),
        };

        int Draw(string range) => NumberList.Read(range) is [var worst, var best] ? random.Next(worst, best + 1) : 0;
    }

    /// <summary>One of those that regulars have: it may have grown for a while.</summary>
    public HeldPet BearLongAgo(int kind, Random nature) => Bear(kind, nature.Next(1, Quality(Kind(kind).quality).maxLv + 1), nature);

    /// <summary>A gift as it is now: it grows with each level.</summary>
    public int Grown(HeldPet pet, int gift) => gift * (100 + Level(pet).attributeAddition) / 100;

    /// <summary>What a pet adds to its owner's wins at the card table, in ten-thousandths.</summary>
    public int BonusOf(HeldPet pet) => Grown(pet, pet.Atk) * Settings.atkEffect + Grown(pet, pet.Agile) * Settings.agileEffect
        + Grown(pet, pet.Intelligence) * Settings.intelligenceEffect;

    /// <summary>The skill cards whose skills a pet has, with their levels.</summary>
    public IEnumerable<(int Card, int Level)> SkillsOf(HeldPet pet) =>
        skills.Value[pet.Kind].LastOrDefault(row => row.level <= pet.Level) is { skillIds: not "" } row
            ? JsonSerializer.Deserialize<int[][]>(row.skillIds)!.Select(skill => (skill[0], skill[1]))
            : [];

    /// <summary>Lets a pet learn from the beads of a game, and returns those that it can't use.</summary>
    public long Teach(HeldPet pet, long beads)
    {
        var quality = QualityOf(pet);
        var growth = new PetGrowth(levels.Value.Values.Where(row => row.quality == quality).ToDictionary(row => row.level));
        (pet.Level, pet.Exp, var left) = growth.Learn(pet.Level, pet.Exp, beads);
        return left;
    }

    public PetMessage.MsgPet Describe(HeldPet pet) => new()
    {
        Id = pet.Id, TId = pet.Kind, Level = pet.Level, Exp = pet.Exp, Quality = QualityOf(pet),
        InitAtk = pet.Atk, InitAgile = pet.Agile, InitIntelligence = pet.Intelligence,
        Atk = Grown(pet, pet.Atk), Agile = Grown(pet, pet.Agile), Intelligence = Grown(pet, pet.Intelligence),
    };

    /// <summary>What others see of a pet.</summary>
    public static PetMessage.MsgSimplePet DescribeToOthers(HeldPet pet) => new()
    {
        Id = pet.Id,
        TId = pet.Kind,
        Level = pet.Level,
        InitAtk = pet.Atk,
        InitAgile = pet.Agile,
        InitIntelligence = pet.Intelligence,
    };
}
