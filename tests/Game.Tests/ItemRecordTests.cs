/*
 * Turns rewards written as JSON into item records and compares the icon, amount, quality and days
 * that come out. One path goes through ItemKit, as a cell shows a reward, the other through
 * Helper._ItemData, which yields texts. Both are given rewards that lead to null as well as
 * ordinary ones. The last test changes a row of the shared item table and puts it back.
 */
using Game;
using Game.Data;

namespace GameTests;

public sealed class ItemRecordTests
{
    /// <summary>
    /// xUnit builds a new instance for each case, so this runs before every one of them.
    /// </summary>
    public ItemRecordTests() => Gallery.OpenArchives();

    /// <summary>Rewards of every kind whose record isn't simply a row of a table.</summary>
    [Theory]
    [InlineData("""{"type":1,"num":1500000}""", "icon_jinbi_200 x1.5M")]
    [InlineData("""{"type":4,"id":10007,"num":2}""", "items/rename x2")]
    [InlineData("""{"type":4,"id":11013,"num":10}""", "HeadIMG_13 x10 suipian_精良")]
    [InlineData("""{"type":5,"id":13,"num":1,"day":7}""", "HeadIMG_13  7天")]
    [InlineData("""{"type":6,"id":301,"num":1,"lv":0}""", "揭盖添水 Lv.1")]
    [InlineData("""{"type":4,"id":10318,"num":1}""", "HeadIMG_21 x1 3天")]
    [InlineData("""{"type":20,"id":5,"num":9}""", "frames/koi x1")]
    [InlineData("""{"type":20,"id":18,"num":1,"day":30}""", "frames/lion x1 30天")]
    [InlineData("""{"type":13,"id":1,"num":1}""", null)]
    [InlineData("""{"type":4,"id":1,"num":1}""", null)]
    public void A_reward_becomes_what_its_cell_shows(string reward, string? shown)
    {
        // Assert.Single asks for one entry even where null is expected: an unknown reward keeps
        // its place in the list as null.
        var item = Assert.Single(ItemKit.TranslateItemsData($"[{reward}]"));
        var days = item?.m_Day > 0 ? $"{item.m_Day}天" : "";
        Assert.Equal(shown, item == null ? null : $"{item.m_Icon} {item.m_Info} {item.m_SuiPian}{days}".TrimEnd());
    }

    /// <summary>The same rewards as texts; a kind that has nothing to say is known by its number alone.</summary>
    [Theory]
    [InlineData("""{"type":1,"num":500}""", "金幣 ×500 1 ")]
    [InlineData("""{"type":5,"id":13,"num":3,"day":7}""", "HeadIMG_13 ×1 3 ")]
    [InlineData("""{"type":4,"id":11013,"num":10}""", "HeadIMG_13 ×10 3 suipian_精良")]
    [InlineData("""{"type":6,"id":301,"lv":""}""", null)]
    [InlineData("""{"type":13,"id":1}""", " × ")]
    [InlineData("""{"type":9,"id":1}""", " × ")]
    [InlineData("""{"type":5,"id":99999999999}""", null)]
    [InlineData("[]", null)]
    [InlineData("[", null)]
    public void A_reward_can_be_read_as_texts(string reward, string? shown)
    {
        var item = Helper._ItemData.GetPropData(reward);
        // A record of type 1 is compared by its name, the others by their icon. A record whose
        // texts are all missing still differs from null: it reads " × ".
        var name = item?.Type == "1" ? item.Name : item?.Icon;
        var quality = item?.Qulity == null ? "" : $"{item.Qulity} ";
        Assert.Equal(shown, item == null ? null : $"{name} ×{item.Number} {quality}{item.SuiPian}");
    }

    [Fact]
    public void A_pack_that_lends_a_role_shows_it()
    {
        var pack = DataManager.Instance.ItemTable[10311];
        var script = pack.funScript;
        // The lent role decides, not the coins beside it: id 12 and day 3 become HeadIMG_12 and 3
        // days, although the call below passes only zeros after the amount.
        pack.funScript = """{"gift":[{"type":5,"id":12,"num":1,"day":3,"time":1},{"type":1,"num":5}]}""";
        var item = ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_ITEM, pack.id, 1, 0, 0)!;
        Assert.Equal(("HeadIMG_12", 3), (item.m_Icon, item.m_Day));
        pack.funScript = script;
    }
}
