/*
 * Drives the pet windows without a screen and checks what they show when the server or the tables
 * hold something unusual. A test first sets LocalPlayerData.player, then swaps rows through an
 * Exchange that lasts as long as its using, opens a window by its UIPath and feeds answers through
 * hear. What the window made of them is read back from the scene by path. The order matters where
 * a window reads its table or the list of pets while it is being built, so both are in place
 * before it opens. The last test asks PetPage directly and opens no window.
 */
using Game;
using Game.Data;
using Ginkgo;

namespace GameTests;

/// <summary>The yard and its rooms beside other servers and tables: eggs, ranks, levels and numbers of pets that ours don't have.</summary>
public sealed class OtherPetsTests
{
    /// <summary>
    /// The two are equal but aren't the same thing: Dog is the key for PetSkillTable and the TId of
    /// a pet, R the key for the tables of quality, level and rebirth.
    /// </summary>
    const int Dog = 2, R = 2;

    static DataManager Tables => DataManager.Instance;

    /// <summary>Another house's table names shells of its own.</summary>
    [Fact]
    public void An_egg_of_an_unknown_rank_looks_like_the_finest_and_leaves_the_other_nests_alone() => HeadlessGame.RunAtLogin(async hear =>
    {
        // Only the row of R is left, so rank 9 below has no row at all. The row's own mat must not
        // spoil the picture either: an egg of rank R is still expected with the sprite egg-2.
        using var qualities = new Exchange<PetQualityData>(Tables.PetQualityTable, [(R, new() { quality = R, mat = "Egg07" })]);
        LocalPlayerData.player = new();
        ScreenManager.Instance.CreateMenu(UIPath.UI_PetHatch);
        // Nest 0 has time left, nests 1 and 2 have none, and nest 3 isn't mentioned. This gives
        // Time, Broke, Broke and Add, in that order.
        await hear(new PetMessage.PetComposeResp_8105 { Eggs = { Egg(0, rank: 9, 3_600_000), Egg(1, rank: 9, 0), Egg(2, R, 0) } });
        var nests = Scene.Current.Find($"{UIPath.UI_PetHatch}(Clone)/Panel/Panel")!;
        // Single throws unless exactly one of the three parts is active, so a nest that shows two
        // states at once, or none, fails here already.
        var states = nests.Transform.Children.ToArray().Select(nest =>
            new[] { "Time", "Broke", "Add" }.Single(part => nest.SceneObject.Find(part)!.IsActive));
        Assert.Equal(["Time", "Broke", "Broke", "Add"], states);
        // Nest 0 holds rank 9 and falls back to egg-5; nest 2 holds rank 2 and keeps egg-2.
        foreach (var (nest, shell) in new[] { (0, 5), (2, R) })
            Assert.Equal(AssetManage.Instance.GetSprite($"pets/egg-{shell}"), nests.Find<Image>($"{nest}/Place/Egg/Shell/Egg")!.Sprite);

        static PetMessage.MsgPetEgg Egg(int nest, int rank, int left) => new() { EggId = nest, Quality = rank, LeftTime = left };
    });

    /// <summary>
    /// The only egg lies in nest 6. As nests count from 0, seven of them have to be there, and just
    /// the last one is broken open.
    /// </summary>
    [Fact]
    public void Each_egg_has_a_nest_and_one_that_the_answer_leaves_out_is_asked_for() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new();
        ScreenManager.Instance.CreateMenu(UIPath.UI_PetHatch);
        await hear(new PetMessage.PetComposeResp_8105 { Eggs = { new PetMessage.MsgPetEgg { EggId = 6, Quality = R } } });
        var panel = Scene.Current.Find($"{UIPath.UI_PetHatch}(Clone)/Panel/Panel")!;
        var nests = panel.Transform.Children.ToArray().Cast<RectTransform>().ToList();
        Assert.Equal([false, false, false, false, false, false, true], nests.Select(nest => nest.SceneObject.Find("Broke")!.IsActive));
        // The centre of each nest is taken to the world and back into the parent's measure, so
        // places can be compared whatever the pivot or scale of a nest is.
        var places = nests.Select(nest => ((RectTransform)nest.Parent!).ToLocal(nest.ToWorld(new(nest.Rect.Center, 0))).X).ToList();
        // Size doesn't include the scale, so it is multiplied in. Neighbours must be at least this
        // far apart, less one unit for rounding, or they would overlap.
        var width = nests[0].Size.X * nests[0].LocalScale.X;
        Assert.All(places.Zip(places.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, width - 1, 1280));
        // The answer says that something was laid in nest 1 but brings no egg record, so the
        // window can only learn of it by sending 8105 again.
        var laid = new PetMessage.PetComposeResp_8105 { ReqType = (int)EggTask.Lay, EggId = 1 };
        Assert.NotEmpty(await HeadlessGame.Sent(8105, () => hear(laid)));
    });

    /// <summary>Five pets become an egg there, and they leave the list before the answer comes.</summary>
    [Fact]
    public void What_comes_of_pets_is_shown_once_though_they_have_left_already() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Many = 5;
        // Taken before the exchange, because the new row borrows its items and its eggItem.
        var own = Tables.PetQualityTable[R];
        // With maxLv 1 the pets of level 1 below are at the top of their quality already, and num
        // asks for five of them.
        using var qualities = new Exchange<PetQualityData>(Tables.PetQualityTable,
            [(R, new() { quality = R, maxLv = 1, num = Many, items = own.items, eggItem = own.eggItem })]);
        LocalPlayerData.player = new() { Id = "1" };
        await hear(new PetMessage.GetPetListResp_8101 { MsgPets = { Enumerable.Range(1, Many).Select(id => Pet(id, 1)) } });
        ScreenManager.Instance.CreateMenu(UIPath.UI_PetCompose);
        // The window gets two turns to build its cells before they are looked up by name.
        await Task.Yield();
        await Task.Yield();

        var panel = Scene.Current.Find($"{UIPath.UI_PetCompose}(Clone)/Panel")!;
        for (var place = 1; place <= Many; place++)
            panel.Find<Button>($"Right/Viewport/Content/cell_{place}/Pet")!.Click();
        // Each chosen pet fills one slot, so five masks prove that the window has room for more
        // than its usual table asks.
        Assert.Equal(Many, panel.Find("Left/Select")!.Transform.Children.ToArray().Count(slot => slot.SceneObject.Find("Mask")!.IsActive));

        panel.Find<Button>("FuncBtn")!.Click();
        // The empty list comes between the click and the answer, so the ids 1 to 5 in the answer
        // name pets that can't be looked up any more.
        await hear(new PetMessage.GetPetListResp_8101());
        var answer = new PetMessage.PetComposeResp_8105 { ReqType = (int)EggTask.Compose, Id = { 1, 2, 3, 4, 5 } };
        await hear(answer);
        // Close is called on what FindMenu returns, so the test stops here if the first answer
        // opened no window. The second, equal answer must not open another.
        ScreenManager.Instance.FindMenu<ViewAddItem>()!.Close();
        await hear(answer);
        Assert.Null(ScreenManager.Instance.FindMenu<ViewAddItem>());
    });

    /// <summary>The table tells of a level that nobody reaches.</summary>
    [Fact]
    public void A_pet_is_grown_at_the_top_level_of_its_quality() => HeadlessGame.RunAtLogin(async hear =>
    {
        var top = Tables.PetQualityTable[R].maxLv;
        // The added row lies one above maxLv. Whoever takes the last row of the table for the top
        // would still offer to raise this pet; the limit has to come from the quality.
        using var levels = new Exchange<PetLevelData>(Tables.PetLevelTable[R],
            [.. Tables.PetLevelTable[R].Select(row => (row.Key, row.Value)), (top + 1, new() { exp = 100, money = 100 })]);
        LocalPlayerData.player = new() { Id = "1" };
        await hear(new PetMessage.GetPetListResp_8101 { MsgPets = { Pet(1, top) } });
        ScreenManager.Instance.CreateMenu(UIPath.UI_Pet);
        ScreenManager.Instance.CreateMenu(UIPath.UI_LobbyMenu);
        await HeadlessGame.Until(() => Scene.Current.Find($"{UIPath.UI_LobbyMenu}(Clone)") != null);
        await Task.Yield();
        await Task.Yield();
        var pet = Scene.Current.Find($"{UIPath.UI_Pet}(Clone)/Panel/RolePanel")!;
        // At the top the button is gone, the tip stands in its place, and both numbers of the
        // level are the same.
        Assert.Equal((false, true, $"Lv.{top}/{top}"),
            (pet.Find("FuncBtn")!.IsActive, pet.Find("Tips")!.IsActive, pet.Find<Text>("LV")!.PlainContent));
        var card = Scene.Current.Find($"{UIPath.UI_LobbyMenu}(Clone)")!.GetComponentBelow<PetMenuCard>()!.SceneObject;
        // The card in the lobby has to agree with the pet window, and its slider is full.
        Assert.Equal(($"Lv.{top}/{top}", 1), (card.Find<Text>("PetInfo/Lv")!.PlainContent, card.Find<Slider>("PetInfo/Slider")!.Value));
    });

    /// <summary>
    /// One summon is asked for, yet the answer brings 3 or 24 pets. The eggs and the cells must
    /// follow the answer and not the request.
    /// </summary>
    [Theory]
    [InlineData(3)]
    [InlineData(24)]
    public void All_pets_that_come_are_shown(int count) => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        ScreenManager.Instance.CreateMenu(UIPath.UI_PetSummon);
        await hear(new PetMessage.PetGetResp_8109 { ReqType = (int)PetCall.Look });
        ViewPetSummonPanel.instance!.OnSummon(1, isfree: true);
        await hear(new PetMessage.AddPetResp_8103 { MsgPet = { Enumerable.Range(1, count).Select(id => Pet(id, 1)) } });
        var room = Scene.Current.Find($"{UIPath.UI_PetTenGet}(Clone)")!;
        var eggs = room.GetComponentsBelow<PetEgg>().Where(egg => egg.SceneObject.IsShown).ToList();
        Assert.Equal(count, eggs.Count);
        // The room is measured from its middle, so 640 to either side makes a width of 1280.
        Assert.All(eggs, egg => Assert.InRange(Place(egg, room).X, -640, 640));
        room.Find<Button>("FastBtn")!.Click();
        // The cells are counted only when the buttons of the result are active.
        await HeadlessGame.Until(() => Scene.Current.Find($"{UIPath.UI_PetGet}(Clone)/Panel/Detail/FuncBtns")!.IsActive);
        var window = Scene.Current.Find($"{UIPath.UI_PetGet}(Clone)")!;
        var cells = window.Find("Panel/Detail/ItemRoot")!.Transform.Children.ToArray().Where(cell => cell.SceneObject.IsActive).ToList();
        Assert.Equal(count, cells.Count);
        // Cells that lie on top of each other share a place, and Distinct would then count fewer
        // than came.
        Assert.Equal(count, cells.Select(cell => Place(cell, window)).Distinct().Count());
        Assert.All(cells, cell => Assert.InRange(Place(cell, window).Y, -150, 190));

        static System.Numerics.Vector3 Place(Component part, SceneObject window) => window.Transform.ToLocal(part.Transform.Position);
    });

    [Fact]
    public void The_herb_room_offers_what_its_table_has() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Money = 5_000 };
        // Select runs only while Exchange goes through it, so the row of R must still be in the
        // table at that time. The qualities are listed downwards on purpose of the check, and
        // money equals quality to make the price tell which row it came from.
        using var brews = new Exchange<PetRebornData>(Tables.PetRebornTable, new[] { 7, 4, 3 }.Select(quality =>
            (quality, new PetRebornData { quality = quality, num = 5, itemId = Tables.PetRebornTable[R].itemId, money = quality })));
        ScreenManager.Instance.CreateMenu(UIPath.UI_PetDrug);
        await Task.Yield();
        await Task.Yield();
        var panel = Scene.Current.Find($"{UIPath.UI_PetDrug}(Clone)/Panel")!;
        var labels = panel.Find("Left")!.Transform.Children.ToArray().Where(label => label.SceneObject.IsActive);
        // The labels stand in rising order though the rows didn't, and quality 7 gets none.
        Assert.Equal(["3", "4"], labels.Select(label => label.Name));
        Assert.True(panel.Find("Left/3/Select")!.IsActive);
        Assert.Equal("3", panel.Find<Text>("FuncBtn/Row/Price/1/Number")!.PlainContent);
    });

    /// <summary>
    /// An entry of type 19 lights the picture of the beads, and one of type 4 that of the egg.
    /// </summary>
    [Theory]
    [InlineData("", false, false)]
    [InlineData("""[{"type":19,"id":19,"num":40}]""", true, false)]
    [InlineData("""[{"type":4,"id":10603,"num":2}]""", false, true)]
    public void The_gate_shows_only_what_pets_leave_behind(string left, bool hasBeads, bool hasEggs) =>
        HeadlessGame.RunAtLogin(async hear =>
        {
            using var levels = new Exchange<PetLevelData>(Tables.PetLevelTable[R],
                [(1, new() { level = 1, quality = R, dismissItems = left })]);
            LocalPlayerData.player = new() { Id = "1" };
            await hear(new PetMessage.GetPetListResp_8101 { MsgPets = { Pet(1, 1), Pet(2, 1) } });
            ScreenManager.Instance.CreateMenu(UIPath.UI_PetRelease);
            await Task.Yield();
            await Task.Yield();
            var panel = Scene.Current.Find($"{UIPath.UI_PetRelease}(Clone)/Panel")!;
            // Nothing is chosen yet, so neither picture may be there, whatever the table promises.
            Assert.Equal((false, false), Shown());
            panel.Find<Button>("ReleaseAllBtn")!.Click();
            Assert.Equal((hasBeads, hasEggs), Shown());
            // The egg's picture goes by the eggItem of the quality and not by the id in
            // dismissItems, and it is set even where the egg stays hidden.
            var egg = ItemKit.TranslateItemData(Reward.First(Tables.PetQualityTable[R].eggItem))!;
            Assert.Equal(AssetManage.Instance.GetSprite(egg.m_Icon), panel.Find<Image>("Left/Reward/Egg")!.Sprite);

            (bool, bool) Shown() => (panel.Find("Left/Reward/Icon")!.IsActive, panel.Find("Left/Reward/Egg")!.IsActive);
        });

    [Fact]
    public void A_pet_has_the_skills_of_its_level_in_whatever_order_they_are_listed() => HeadlessGame.RunAtLogin(_ =>
    {
        // The same rows go in backwards. At level 12 the pairs must still come out as 301 with 2
        // and then 307 with 1.
        using var skills = new Exchange<PetSkillData>(Tables.PetSkillTable[Dog],
            Tables.PetSkillTable[Dog].Reverse().Select(row => (row.Key, row.Value)));
        Assert.Equal([(301, 2), (307, 1)], PetPage.SkillsAt(Dog, 12));
        return Task.CompletedTask;
    });

    static PetMessage.MsgPet Pet(long id, int level) => new() { Id = id, TId = Dog, Quality = R, Level = level };
}
