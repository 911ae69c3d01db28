/*
 * Packs a few rows written by the test, loads them into a DataManager and looks at the tables it
 * builds. Load joins both steps and hands on only the store, so faults that the packer notes don't
 * stop a test, while a key that loading refuses shows as a TableException. Tables that a test
 * doesn't write are there, but empty.
 */
using Game;

namespace Data.Tests;

/// <summary>What each kind of look-up does with a key that occurs twice, and what loading changes.</summary>
public sealed class DataManagerTests
{
    static DataManager Load(params (string, string)[] tables)
    {
        // The folder is deleted on return, so the store must not need its files any more.
        using var small = new SmallTables(tables);
        return small.Pack().Store!;
    }

    [Theory]
    [InlineData("ItemData", "id\n5\n5")]
    [InlineData("AssociationBuildingData", "id · level\n1 · 2\n1 · 2")]
    [InlineData("PetSettingData", "petRecruitFree\n1\n2")]
    [InlineData("SkillCardData", "id · lv · skillId\n1 · 1 · 7\n1 · 2 · 7")]
    public void A_doubled_key_is_an_error_that_names_the_table(string table, string text)
    {
        Assert.Equal(table, Assert.Throws<TableException>(() => Load((table, text))).Table);
    }

    [Fact]
    public void The_first_row_or_the_last_one_stays_by_the_rule_of_its_table()
    {
        var store = Load(
            ("NoticeData", "id · positions\n1 · first\n1 · second"),
            ("ActivityData", "showNum\n10\n20"),
            ("ActQrrwTaskData", "id · days\n5 · 1\n6 · 1\n5 · 2"),
            ("PetLevelData", "quality · level · exp\n2 · 1 · 10\n2 · 1 · 20\n2 · 2 · 30"),
            ("RoleStarData", "lv · quality · upMoney · upStarNum\n1 · 2 · 100 · 5\n2 · 2 · 200 · 5\n1 · 2 · 300 · 5\n3 · 2 · 400 · -1"),
            ("PlayerCommongData", "exchangeRate\n10\n100"));

        Assert.Equal("first", store.NoticeDataTable[1].positions);
        Assert.Equal(10, store.ActivityDataTable[1].showNum);
        // The later row for 5 replaces the value but keeps the place, so 5 still stands before 6.
        Assert.Equal([(5, 2), (6, 1)], store.ActQrrwTaskTable.Select(row => (row.Key, row.Value.days)));
        Assert.Equal([10, 30], store.PetLevelTable[2].Values.Select(row => row.exp));
        // For lv 1 the later row wins with 300. Key2Last(2) gives the 200 of lv 2: neither the
        // replacing row, though it stands further down, nor lv 3 with its upStarNum of -1 counts
        // as the last.
        Assert.Equal((300, 200), (store.RoleStarTable[1, 2]!.upMoney, store.RoleStarTable.Key2Last(2)!.upMoney));
        Assert.Equal(100, store.PlayerCommonData.exchangeRate);
        Assert.Null(store.CompetitionTemplate);
    }

    [Fact]
    public void Rows_that_are_not_in_use_stay_out()
    {
        var store = Load(
            ("RoleClothingData", "id · isValid · money\n4 · 0 · 1\n4 · 1 · 2\n4 · 1 · 3"),
            ("RoleFurnitureData", "id · isValid · money\n4 · 1 · 2\n4 · 1 · 3\n4 · 0 · 4"),
            ("ReviewData", "Id · Valid\n1 · 0\n2 · 1"));

        // Among the rows with isValid 1, clothes keep the first and furniture the last.
        Assert.Equal(2, store.RoleClothesTable[4].money);
        Assert.Equal(3, store.RoleFurnitureTable[4].money);
        Assert.Equal(2, Assert.Single(store.ReviewTable).Id);
    }

    [Fact]
    public void Phrases_are_sorted_letters_get_their_lines_and_minutes_become_seconds()
    {
        var store = Load(
            ("HotLanguageData", "id · roleStar\n1 · 3\n2 · 1\n3 · 2\n4 · 1"),
            ("MailData", "id · content\n1 · A+-+-+-+-BCRLFC"),
            ("OnlineRewardData", "id · time\n1 · 5"));

        // The order goes by roleStar; 2 and 4 share star 1, and 2 stays ahead.
        Assert.Equal([2, 4, 3, 1], store.RoleHotLanguageTable.Keys);
        Assert.Equal("A\n\r\u3000\u3000B\r\nC", store.EmailTable[1].content);
        Assert.Equal(300, store.OnLineRewardTable[1].time);
    }

    [Fact]
    public void Either_form_of_a_text_finds_it()
    {
        var store = Load(("StringData", "text\n樓 | 楼\n后 | 后\n後 | 后"), ("AssociationLabelData", "id · name\n1 · 開朗 | 开朗"));

        // Two rows share the simplified 后. The first one stays, otherwise china2 would be 後.
        Assert.Equal("后", store.StringTable["后"].china2);
        Assert.Equal("后", store.StringTableF["後"].china1);
        // This pair comes from the label's own cell, as StringData doesn't list it.
        Assert.Equal("开朗", store.StringTableF[store.AssociationLabelTable[1].name].china1);
    }
}
