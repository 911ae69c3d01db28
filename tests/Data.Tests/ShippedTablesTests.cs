using Game;
using Game.Data;
using Packer;
using Packer.Figures;
using Packer.Tables;

namespace Data.Tests;

public sealed class ShippedTablesTests
{
    [Fact]
    public void All_tables_of_the_game_pack_without_fault_and_load()
    {
        var faults = new FaultList();
        var pictures = new PictureTable(Path.Combine(SmallTables.Assets, "art"), faults);
        var figures = new FigurePacker(Path.Combine(SmallTables.Assets, "figures"), new Cache(""), faults);
        string[] things = [.. Directory.EnumerateFiles(Path.Combine(SmallTables.Assets, "templates", "table")).Select(file => "table/" + Path.GetFileNameWithoutExtension(file))];
        var sprites = new AssetNames([.. pictures.Paths, .. ModelPainter.Names([.. figures.Wardrobe, .. things.Where(ModelPainter.IsFurniture)])]);
        var tables = new TablePacker(Path.Combine(SmallTables.Assets, "tables"), sprites.All, faults, new AssetNames([.. figures.Models, .. things]).All).Pack();

        Assert.True(faults.IsEmpty, string.Join('\n', faults.InOrder));
        var data = new DataManager(new(tables.Files.GetValueOrDefault));
        Assert.Equal(Sums(data.ActivityItemSortTable.Values.Select(row => row.commodity)), Sums(Read<ActGiveItemAwardData>().Select(row => row.items)));

        IEnumerable<T> Read<T>() => new TableFiles(tables.Files.GetValueOrDefault).Read<T>();

        // The festival shows beforehand what all levels of its road bring together.
        static IEnumerable<string> Sums(IEnumerable<string> lists) => lists.SelectMany(Reward.ReadAll).GroupBy(thing => (thing.Type, thing.Id))
            .Select(same => $"{same.Key} x{same.Sum(thing => thing.Num)}").Order();
    }
}
