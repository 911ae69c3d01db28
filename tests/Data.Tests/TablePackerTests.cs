/*
 * Feeds small tables to the packer and compares either the faults it tells or the rows that come
 * out after loading. Tests of faults pass load: false, so their broken tables never reach a
 * DataManager. A fault begins with file, line and column, where the column counts characters from
 * 1, a tab being one of them, and not cells.
 */
namespace Data.Tests;

public sealed class TablePackerTests
{
    /// <summary>
    /// In the first case "id" and the tab take three characters, so the wrong name stands at 1:4.
    /// Remarks count as lines, hence 3:3 in the third case. The two gold entries clash because gold
    /// has the id 1 whatever its amount.
    /// </summary>
    [Theory]
    [InlineData("id · nmae\n1 · x", "1:4: ItemData has no column \"nmae\"")]
    [InlineData("id · quality\n1 · 2 · 3", "2:5: no column stands above this cell")]
    [InlineData("# remark\nid · quality\n1 · two", "3:3: \"two\" is no number")]
    [InlineData("id · quality\n1 · =quality+1", "2:3: \"=quality+1\" leads back to itself")]
    [InlineData("id · quality\n1 · =5/2", "2:3: \"=5/2\" gives 2.5, which isn't whole")]
    [InlineData("id\n7\n7", "3:1: another row has the key 7 already")]
    [InlineData("id · icon\n1 · glass", "2:3: there is no sprite \"glass\"")]
    [InlineData("id · name\n1 · 茶樓 | 茶楼\n2 · 高樓", "3:3: \"高樓\" lacks its Simplified form: other texts write \"樓\" differently there")]
    [InlineData("id · funScript\n1 · {\"gift\":\"item 9\"}", "2:3: ItemData has no row 9, which this reward names")]
    [InlineData("id · funScript\n1 · {\"gift\":\"gold\"}", "2:3: \"gold\" is no reward: it takes a kind and a number")]
    [InlineData("id · funScript\n1 · {\"gift\":\"gold 5, gold 6\"}", "2:3: two entries have the id 1, and a choice between them is made by the id alone")]
    public void A_wrong_cell_is_named_with_its_place(string text, string fault)
    {
        using var tables = new SmallTables(("ItemData", text));

        // Comparing the whole list also shows that a wrong cell brings no second fault.
        Assert.Equal(["ItemData.tsv:" + fault], tables.Pack(load: false).Faults);
    }

    [Fact]
    public void References_to_other_tables_need_their_rows()
    {
        using var tables = new SmallTables(
            ("RoleGroupData", "id · groupRole\n1 · [11,12]"),
            ("RankingData", "type · awardMail\n1 · [{\"minIndex\":1,\"maxIndex\":1,\"mailId\":3}]"),
            ("PetSkillData", "level · skillIds\n1 · [[301,2]]"));

        // The faults come sorted by table, not in the order in which the tables are written above,
        // and one cell can bring two.
        Assert.Equal(
            [
                "PetSkillData.tsv:2:3: SkillCardData has no row 301,2",
                "RankingData.tsv:2:3: MailData has no row 3",
                "RoleGroupData.tsv:2:3: RoleData has no row 11",
                "RoleGroupData.tsv:2:3: RoleData has no row 12",
            ],
            tables.Pack(load: false).Faults);
    }

    [Fact]
    public void Some_texts_must_be_JSON()
    {
        using var tables = new SmallTables(("ReviewData", "Id · TriggerValue\n1 · {\"gold\":5}\n2 · {\"gold\":5"));

        // Only the place is compared, not the wording behind it. Single also proves that the
        // complete JSON in the first row passes.
        Assert.StartsWith("ReviewData.tsv:3:3: ", Assert.Single(tables.Pack(load: false).Faults));
    }

    [Fact]
    public void Relief_must_be_enough_for_a_game()
    {
        // PlayerCommongData is written here with one field on each line. "brokeMoney" and the tab
        // take eleven characters, so the value stands at 2:12.
        using var tables = new SmallTables(
            ("PlayerCommongData", "field · value\nbrokeMoney · 1000\nreliefMoney · 3000"),
            ("RoomRuleData", "type · minMoney\n1 · 2000"));

        Assert.StartsWith("PlayerCommongData.tsv:2:12: brokeMoney 1000 must be the minMoney 2000",
            Assert.Single(tables.Pack(load: false).Faults));
    }

    [Fact]
    public void One_line_can_stand_for_many_rows()
    {
        using var tables = new SmallTables(
            ("PlayerLvData", "lv · exp · rewardMoney\n1..3 · =lv*10 · ~1234+lv\n5,7 · \" · 0"),
            ("EverydaySignInData", "years · month · day\n2027,2028 · 2 · 28..30\n2027 · 1 · 1"));
        var store = tables.Pack().Store!;

        // 1..3 makes three rows, and the formulas are worked out for each. The ~ rounds to two
        // digits, so 1235 becomes 1200. The quotation mark repeats the formula above and not its
        // result, so 5 gets 50.
        Assert.Equal([(1, 10, 1200), (2, 20, 1200), (3, 30, 1200), (5, 50, 0), (7, 70, 0)],
            store.PlayerLvTable.Values.Select(row => (row.lv, (int)row.exp, (int)row.rewardMoney)));
        // January comes first although its line stands last.
        Assert.Equal([1, 2], store.EveryDaySigninTable[2027].Keys);
        // Days that the month lacks drop out: of 28..30, February 2027 keeps 28, and that of the
        // leap year 2028 keeps 28 and 29.
        Assert.Equal([28], store.EveryDaySigninTable[2027][2].Keys);
        Assert.Equal([28, 29], store.EveryDaySigninTable[2028][2].Keys);
    }

    [Fact]
    public void Rewards_in_words_become_the_lists_that_the_game_reads()
    {
        using var tables = new SmallTables(
            ("RoleData", "id\n12"),
            ("TwistedEggData", "id · payWay · dropPools\n1 · jewel 100 · gold 500 w30, role 12 day7"));
        var machine = tables.Pack().Store!.EggTable[1];

        // w30 fills both weights, day7 fills the day, and a companion named without an amount
        // counts as one.
        Assert.Equal((2, 100), (machine.payType, machine.payNumber));
        Assert.Equal(
            """[{"type":1,"id":1,"num":500,"weight":30,"weight2":30},{"type":5,"id":12,"num":1,"day":7}]""",
            machine.dropPools);
    }
}
