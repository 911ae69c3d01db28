/*
 * Checks the bag, the gifts at the table, the window of gains and the level window against item
 * rows the tests make themselves. Most of the tests put their rows into ItemTable with an Exchange
 * held by `using`, so it is disposed when the test's body ends. They then hand server answers to
 * `hear` and read either a list or the texts in the scene. The rows have to be in place before the
 * answer, whose entries name things only by id and number. Gains reads the window of gains for the
 * tests that open a box.
 */
using Game;
using Game.Data;
using Ginkgo;

namespace GameTests;

/// <summary>The bag beside another server, whose things have other numbers, and rows with fewer words.</summary>
public sealed class OtherThingsTests
{
    /// <summary>
    /// Some tests count further ids up from Box, as far as Box + 4, so their rows must not collide
    /// with one another. Companion is a key of RoleTable, and that row must exist.
    /// </summary>
    const int Box = 999_999, Companion = 12;

    static Table<ItemData> Things => DataManager.Instance.ItemTable;

    [Fact]
    public void A_fragment_is_listed_though_only_its_companion_has_a_picture() => HeadlessGame.RunAtLogin(async hear =>
    {
        var fragment = DataManager.Instance.RoleTable[Companion].suiPianItemId;
        // Neither row has an icon. The fragment's id is the one that the companion's row names,
        // and nothing names Box, so only the fragment is expected in the list although the bag
        // holds 3 of both.
        using var things = new Exchange<ItemData>(Things,
            [(fragment, new() { id = fragment, bagType = 1 }), (Box, new() { id = Box, bagType = 1 })]);
        await hear(new ItemMessage.GetItemBackpackResp_4401
        {
            MsgItemData = { new[] { fragment, Box }.Select(id => new ItemMessage.MsgItemData { ItemId = id, ItemNum = 3 }) },
        });
        Assert.Equal([fragment], ViewBagSystem.ThingsOf(1).Select(thing => thing.m_Id));
    });

    [Fact]
    public void A_thing_whose_script_makes_no_sense_is_listed_and_a_box_gives_what_can_be_read() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Torn = Box + 1;
        // The first script is whole JSON with one number that can't be read, the second breaks off
        // after its first brace. Both rows have an icon, so a missing picture can't be what hides
        // them.
        using var things = new Exchange<ItemData>(Things,
        [
            (Box, new()
            {
                id = Box, icon = "gold", funType = ItemFunction.Full,
                funScript = """{"gift":[{"type":1,"id":1,"num":"many"},{"type":1,"id":1,"num":5}],"needNum":""}""",
            }),
            (Torn, new() { id = Torn, icon = "gold", funType = ItemFunction.Full, funScript = "{" }),
        ]);
        await hear(new ItemMessage.GetItemBackpackResp_4401
        {
            MsgItemData = { new[] { Box, Torn }.Select(id => new ItemMessage.MsgItemData { ItemId = id, ItemNum = 1 }) },
        });
        // The rows set no bagType, so it is 0 and both are looked for there.
        Assert.Equal([Box, Torn], ViewBagSystem.ThingsOf(0).Select(thing => thing.m_Id));
        // "many" counts as 0 and its gift keeps its place; the gift after it is still read as 5.
        // The empty needNum spoils neither.
        Assert.Equal([0, 5], ItemScript.Of(Box).Gifts.Select(gift => gift.Num));
    });

    /// <summary>What a gift does to charm is for the server to know.</summary>
    [Fact]
    public void Whatever_speaks_of_charm_can_be_given_at_the_table() => HeadlessGame.RunAtLogin(async hear =>
    {
        // Only the script at place 1 lacks the word. The others have it with a number, with a
        // list, one level deeper, and in a text that isn't JSON at all.
        string[] scripts = ["""{"charm":5}""", """{"gift":[]}""", """{"charm":[5,9]}""", """{"add":{"charm":"+5"}}""", "charm=5"];
        using var things = new Exchange<ItemData>(Things,
            scripts.Select((script, place) => (Box + place, new ItemData { id = Box + place, bagType = 2, funScript = script })));
        // The keys are read after the exchange, so they name the new rows. Each thing's number is
        // its own id, which lets the text in a cell tell which thing it shows: x1000001 is place
        // 2.
        await hear(new ItemMessage.GetItemBackpackResp_4401
        {
            MsgItemData = { Things.Keys.Select(id => new ItemMessage.MsgItemData { ItemId = id, ItemNum = id }) },
        });
        var window = AssetManage.Instance.LoadSceneObject(UIPath.UI_Gift)!;
        var list = window.Find("Panel/Scroll View/Viewport/Content")!;
        new Game.Fight.TableGifts(list, window.Find("Panel/Scroll View/Empty")!).Show("1");
        var cells = list.Transform.Children.ToArray().Where(cell => cell.SceneObject.IsActive);
        Assert.Equal(new[] { 0, 2, 3, 4 }.Select(place => $"x{Box + place}"),
            cells.Select(cell => cell.SceneObject.Find<Text>("Number")!.PlainContent));
    });

    /// <summary>Gold and jewels may share a number, and gold may come for somebody who is here.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(-1)]
    public void A_box_that_gives_everything_shows_each_thing_by_its_place(int currency) => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new();
        // With two dollar signs only doubled braces insert a value, and the single ones stay part
        // of the JSON.
        using var things = new Exchange<ItemData>(Things, [(Box, new()
        {
            id = Box, funType = ItemFunction.Full, canUse = 1,
            funScript = $$"""
                {"gift":[{"type":2,"id":{{currency}},"num":5},{"type":1,"id":{{currency}},"num":500},{"type":5,"id":{{Companion}},"num":1}]}
                """,
        })]);
        // The answer below doesn't name the box, so Use has to come first.
        Game.Hall.ItemUse.Use(Box, 1);
        // The three entries share one ItemId, so only their place tells them apart: the first goes
        // with the gift of type 2 and reads 鑽石 x5, the second with type 1 and reads 金幣 x500. At
        // the third place the script has a companion, but 3000 came, and that is shown as gold.
        await hear(new ItemMessage.UseItemResp_4402
        {
            AddItemData = { new[] { 5, 500, 3000 }.Select(count => new ItemMessage.MsgItemData { ItemId = currency, ItemNum = count }) },
        });
        Assert.Equal(["鑽石 x5", "金幣 x500", "金幣 x3000"], Gains());
    });

    [Fact]
    public void A_box_that_gives_everything_shows_what_it_holds_if_the_answer_lists_nothing() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new();
        const int Scroll = Box + 1;
        using var things = new Exchange<ItemData>(Things,
        [
            (Box, new()
            {
                id = Box, funType = ItemFunction.Full, canUse = 1, funScript = """{"gift":[{"type":2,"num":5},{"type":1,"num":500}]}""",
            }),
            (Scroll, new() { id = Scroll, canUse = 1 }),
        ]);
        // Two boxes are opened, so the script's numbers count twice: 2 × 5 = 10 and 2 × 500 =
        // 1000.
        Game.Hall.ItemUse.Use(Box, 2);
        await hear(new ItemMessage.UseItemResp_4402());
        Assert.Equal(["鑽石 x10", "金幣 x1000"], Gains());

        // What holds nothing opens no window.
        Scene.Current.Find("UIAddItem(Clone)")!.Destroy();
        Game.Hall.ItemUse.Use(Scroll, 1);
        await hear(new ItemMessage.UseItemResp_4402());
        // This proves something only because the first box's window was destroyed before the
        // scroll was used.
        Assert.Null(Scene.Current.Find("UIAddItem(Clone)"));
    });

    [Fact]
    public void Whoever_has_the_last_level_lacks_nothing_for_another() => HeadlessGame.RunAtLogin(async hear =>
    {
        // Last() is the key that comes last in the table's order, so this relies on the levels
        // being listed upwards.
        LocalPlayerData.player = new() { Lv = DataManager.Instance.PlayerLvTable.Keys.Last() };
        ScreenManager.Instance.CreateMenu(UIPath.UI_PropSystem);
        await hear(new ItemMessage.GetItemBackpackResp_4401());
        Assert.Equal("已滿級", Scene.Current.Find("UIExpPropSystem(Clone)/Panel/UpgradeTex")!.GetComponent<Text>()!.PlainContent);
    });

    /// <summary>
    /// Only children whose name ends in "(Clone)" count, so an object that belongs to the list
    /// itself is left out. A line joins the name and the number, as in "金幣 x500". It throws if the
    /// window isn't open.
    /// </summary>
    static IEnumerable<string> Gains() =>
        Scene.Current.Find("UIAddItem(Clone)/Panel/Scroll View/Viewport/Content")!.Transform.Children.ToArray()
            .Where(cell => cell.Name.EndsWith("(Clone)", StringComparison.Ordinal))
            .Select(cell => $"{cell.SceneObject.Find<Text>("Info")!.PlainContent} {cell.SceneObject.Find<Text>("num")!.PlainContent}");
}
