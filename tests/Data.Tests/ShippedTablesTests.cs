using Game;
using Packer;
using Packer.Tables;

namespace Data.Tests;

public sealed class ShippedTablesTests
{
    [Fact]
    public void All_tables_of_the_game_pack_without_fault_and_load()
    {
        var faults = new FaultList();
        var pictures = new PictureTable(Path.Combine(SmallTables.Assets, "art"), faults);
        var tables = new TablePacker(Path.Combine(SmallTables.Assets, "tables"), pictures.Names.All, faults).Pack();

        Assert.True(faults.IsEmpty, string.Join('\n', faults.InOrder));
        _ = new DataManager(new(tables.Files.GetValueOrDefault));
    }
}
