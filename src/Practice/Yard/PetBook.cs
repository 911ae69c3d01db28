using Game.Data;
using Practice.Accounts;
using Practice.Files;

namespace Practice.Yard;

/// <summary>What the tables say of pets: their gifts, levels, eggs and prices.</summary>
public sealed class PetBook(GameTables tables)
{
    readonly Lazy<Dictionary<(int Quality, int Level), PetLevelData>> levels =
        new(() => tables.Read<PetLevelData>().ToDictionary(row => (row.quality, row.level)));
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

    /// <summary>A gift as it is now: it grows with each level.</summary>
    public int Grown(HeldPet pet, int gift) => gift * (100 + Level(pet).attributeAddition) / 100;

    public PetMessage.MsgPet Describe(HeldPet pet) => new()
    {
        Id = pet.Id, TId = pet.Kind, Level = pet.Level, Exp = pet.Exp, Quality = QualityOf(pet),
        InitAtk = pet.Atk, InitAgile = pet.Agile, InitIntelligence = pet.Intelligence,
        Atk = Grown(pet, pet.Atk), Agile = Grown(pet, pet.Agile), Intelligence = Grown(pet, pet.Intelligence),
    };

    /// <summary>What others see of a pet.</summary>
    public static PetMessage.MsgSimplePet DescribeToOthers(HeldPet pet) =>
        new() { Id = pet.Id, TId = pet.Kind, Level = pet.Level, InitAtk = pet.Atk, InitAgile = pet.Agile, InitIntelligence = pet.Intelligence };
}
