/*
 * Checks the game's real tables for content that contradicts itself: faults in packing, things
 * nobody can win, wrong claims of worth and gifts that come twice. The Shipped fixture packs the
 * tables once; the tests read them through its Tables, either as plain rows with Read or through a
 * DataManager of their own. Winnable and Worth do the reckoning for two of the tests.
 */
using Game;
using Game.Data;
using Packer;
using Packer.Figures;
using Packer.Tables;

namespace Data.Tests;

public sealed class ShippedTablesTests(ShippedTablesTests.Shipped shipped) : IClassFixture<ShippedTablesTests.Shipped>
{
    [Fact]
    public void All_tables_of_the_game_pack_without_fault_and_load()
    {
        // The faults serve as the message, so a failed run lists them line by line.
        Assert.True(shipped.Faults.IsEmpty, string.Join('\n', shipped.Faults.InOrder));
        var data = new DataManager(shipped.Tables);
        var shown = data.ActivityItemSortTable.Values.Where(row => row.actTypeId == 1).Select(row => row.commodity);
        var given = shipped.Tables.Read<ActGiveItemAwardData>().Select(row => row.items);
        // Sums gives sorted texts such as "(1, 1) x500", so neither the order of the gifts nor
        // their split over several levels matters.
        Assert.Equal(Sums(shown), Sums(given));

        // The festival shows beforehand what all levels of its road bring together.
        static IEnumerable<string> Sums(IEnumerable<string> lists) => lists
            .SelectMany(json => Reward.ReadAll(json))
            .GroupBy(thing => (thing.Type, thing.Id))
            .Select(same => $"{same.Key} x{same.Sum(thing => thing.Num)}").Order();
    }

    [Fact]
    public void Everything_in_the_tables_can_be_won()
    {
        var missing = string.Join(", ", new Winnable(shipped.Tables).Missing);
        Assert.True(missing == "", missing);
    }

    /// <summary>Two pages of activities tell what their gifts are worth, and players can count it.</summary>
    [Fact]
    public void What_is_called_worth_so_much_would_cost_so_much()
    {
        var data = new DataManager(shipped.Tables);
        var worth = new Worth(data);
        Assert.All(data.m_LjczTable.Values, day => Assert.Equal(Worth.Round(worth.Of(day.items)), day.cost));
        Assert.All(shipped.Tables.Read<ActLglbData>(), row =>
            Assert.Equal((Percent(row.lbId), Percent(row.lb2Id)), (row.lbGift, row.lb2Gift)));

        // Gives the contents as a percentage of what the price itself is worth: contents worth 455
        // jewels at a price worth 60 make 758.3, which Round turns into 760.
        int Percent(int pack) => Worth.Round(100 * worth.Of(data.GoodsTable[pack].commodity) / worth.OfMoney(data.GoodsTable[pack].dcRmb));
    }

    /// <summary>
    /// The plainest companions sit with most newcomers after some days, and nobody comes twice:
    /// the gift would turn into gold.
    /// </summary>
    [Fact]
    public void The_first_week_ends_with_companions_whom_few_have()
    {
        var data = new DataManager(shipped.Tables);
        var welcome = shipped.Tables.Read<NewPlayerSignInData>();
        var tasks = shipped.Tables.Read<ActQrrwAwardData>();
        // The two sign-in lists are checked apart, each joined with the gifts of the tasks. A
        // companion may therefore stand in both lists, but not twice in one, nor in a list and a
        // task.
        foreach (var gifts in new[] { welcome.Select(day => day.nanRewardJson), welcome.Select(day => day.nvRewardJson) })
        {
            var companions = gifts.Concat(tasks.Select(step => step.items)).SelectMany(json => Reward.ReadAll(json))
                .Where(gift => gift.Type == ItemType.DATA_JSON_TYPE_ROLE).ToArray();
            Assert.Distinct(companions);
            Assert.All(companions, companion => Assert.True(data.RoleTable[companion.Id].quality > 2, data.RoleTable[companion.Id].name));
        }
    }

    /// <summary>Everybody has them; whoever they belonged to would be offered to unlock them.</summary>
    [Fact]
    public void Free_emoji_belong_to_nobody()
    {
        var free = shipped.Tables.Read<EmojiData>().Where(emoji => emoji is { roleStar: 0, unlockMoney: 0, unlockJewel: 0 });
        Assert.All(free, emoji => Assert.Equal(0, emoji.roleId));
    }

    /// <summary>The game's own tables, packed once.</summary>
    public sealed class Shipped
    {
        public Shipped()
        {
            // The table packer compares names in cells with the sprites and models it is given, so
            // both lists must be complete before it runs. Sprites include the painted pictures of
            // the wardrobe and of those templates that are furniture.
            var pictures = new PictureTable(Path.Combine(SmallTables.Assets, "art"), Faults);
            var figures = new FigurePacker(Path.Combine(SmallTables.Assets, "figures"), new Cache(""), Faults);
            var templates = Directory.EnumerateFiles(Path.Combine(SmallTables.Assets, "templates", "table"));
            string[] things = [.. templates.Select(file => "table/" + Path.GetFileNameWithoutExtension(file))];
            string[] pictured = [.. figures.Wardrobe, .. things.Where(ModelPainter.IsFurniture)];
            var sprites = new AssetNames([.. pictures.Paths, .. ModelPainter.Names(pictured)]);
            var models = new AssetNames([.. figures.Models, .. things]);
            var packed = new TablePacker(Path.Combine(SmallTables.Assets, "tables"), sprites.All, Faults, models.All).Pack();
            // A name without a packed file gives null here instead of an exception.
            Tables = new(packed.Files.GetValueOrDefault);
        }

        /// <summary>
        /// Set before the constructor's body runs, which hands this one list to the packers.
        /// </summary>
        public FaultList Faults { get; } = new();

        public TableFiles Tables { get; }
    }
}
