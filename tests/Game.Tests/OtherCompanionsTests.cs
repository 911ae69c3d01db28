/*
 * Drives the game client without a screen and checks how it copes with server answers that are
 * sparse, repeated or late. Most tests run inside HeadlessGame.RunAtLogin, which hands them a
 * delegate, mostly named hear, that plays a server message to the client; they then read the
 * managers or the open menus. Player, the managers and the data tables are shared static state, so
 * a test sets the player before it plays messages, and rows put into a table through Exchange last
 * until the end of its using scope. Where a click should make the client ask the server,
 * HeadlessGame.Sent collects the messages of one number that go out meanwhile.
 */
using Game;
using Game.Data;
using Ginkgo;
using static Game.Data.Gender;

namespace GameTests;

/// <summary>
/// Figures, companions and pets beside a server that answers without repeating what was asked,
/// or leaves out what it takes for known.
/// </summary>
public sealed class OtherCompanionsTests
{
    /// <summary>
    /// Assigning replaces the one static player of the client, so a new object here also drops
    /// whatever clothes, money or voice an earlier step had set.
    /// </summary>
    static PlayerMessage.MsgPlayer Player { get => LocalPlayerData.player!; set => LocalPlayerData.player = value; }

    [Fact]
    public void Clothes_and_shape_are_kept_though_answers_tell_nothing_of_them() => HeadlessGame.RunAtLogin(async hear =>
    {
        // Garment 5 is owned from the start, which lets the later check see that a purchase adds
        // to the list and does not replace it.
        Player = new() { CreateRoleId = Woman, ClothingId = { 5 } };
        await hear(new PlayerMessage.GetRoleListResp_1004
        {
            MsgRoles = { new PlayerMessage.MsgRole { Id = Woman, LastTime = -1, ModelData = "{}", MsgClothing = { Worn(2001) } } },
        });
        var figure = RoleManager.GetRole(Woman)!;
        var bought = 0;
        // Counts successful purchases only; other changes raised through the same event add 0.
        void Count(DataEvent change, object? answer) => bought += change == DataEvent.OnBuyClothSuccess ? 1 : 0;
        PlayerManager.OnDataEvent += Count;
        await hear(new PlayerMessage.BuyRoleClothingResp_1112 { ClothingId = 7 });
        // The same purchase is answered twice on purpose: garment 7 must enter the list once,
        // giving 5 and 7, yet listeners must hear of success both times, giving 2.
        await hear(new PlayerMessage.BuyRoleClothingResp_1112 { ClothingId = 7 });
        // The event is static, so the handler is taken off before the assertions; a failing one
        // would otherwise leave it attached for later tests.
        PlayerManager.OnDataEvent -= Count;
        Assert.Equal([5, 7], Player.ClothingId);
        Assert.Equal(2, bought);

        // No outfit has been saved yet, so this empty answer has nothing to apply and the figure
        // must keep garment 2001.
        await hear(new PlayerMessage.UseRoleClothingResp_1113());
        Assert.Equal([2001], figure.MsgClothing.Select(worn => worn.Id));
        // Save remembers what was asked. The answer that follows carries no clothes, so 2002 can
        // only come from this remembered request.
        FigureManager.Save(new PlayerMessage.UseRoleClothingReq_1113 { RoleId = Woman, MsgClothing = { Worn(2002) } });
        await hear(new PlayerMessage.UseRoleClothingResp_1113());
        Assert.Equal([2002], figure.MsgClothing.Select(worn => worn.Id));

        // One request feeds two places: the shape goes to the figure and the voice to the player,
        // so both are checked after the empty answer.
        FigureManager.Save(new PlayerMessage.ModifyRoleModelDataReq_1114 { RoleId = Woman, ModelData = "{\"a\":\"0\"}", VoiceType = 13 });
        await hear(new PlayerMessage.ModifyRoleModelDataResp_1114());
        Assert.Equal(("{\"a\":\"0\"}", 13), (figure.ModelData, Player.VoiceType));
        // Shape values given as JSON numbers come out as strings: 0.5 becomes "0.5".
        Assert.Equal("{\"a\":\"0.5\"}", Game.General.RoleModelData.Parse("{\"a\":0.5}").ToString(Newtonsoft.Json.Formatting.None));

        static PlayerMessage.MsgClothing Worn(int garment) => new() { Type = 1, Id = garment };
    });

    [Fact]
    public void A_companion_is_new_who_was_not_held_for_good() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Held = 11, Lent = 12, Silent = 13, Late = 14, Guest = 15;
        Player = new();
        // A LastTime of -1 means held for good, a positive one held on trial: Held starts as the
        // former, Lent as the latter.
        await hear(new PlayerMessage.GetRoleListResp_1004 { MsgRoles = { Role(Held, -1), Role(Lent, 5000) } });
        await hear(new PlayerMessage.AddRoleResp_1105 { MsgRole = Role(Silent, -1) });
        // Marks those held for good as known. Silent arrived before this call and therefore no
        // longer counts as new afterwards, though HasCome was never asked about it.
        RoleManager.KnowAll();
        foreach (var role in (int[])[Held, Lent, Silent])
            await hear(new PlayerMessage.AddRoleResp_1105 { MsgRole = Role(role, -1) });
        // All three were just announced as held for good. Only Lent changed by that, from 5000 to
        // -1, so only Lent is new.
        Assert.Equal([false, true, false], new[] { Held, Lent, Silent }.Select(RoleManager.HasCome));
        // A draw may show companions before the server tells that they are here. The second one of them turns into gold all the same.
        Assert.Equal([true, false], new[] { Late, Late }.Select(RoleManager.HasCome));
        // HasCome has already reported Late as new once, so the server's belated word must not
        // make the same companion new again.
        await hear(new PlayerMessage.AddRoleResp_1105 { MsgRole = Role(Late, -1) });
        Assert.False(RoleManager.HasCome(Late));
        // Whoever came twice on trial is still new when they come for good.
        foreach (var time in (int[])[5000, -1])
        {
            // In the second round Guest is held on trial with time 5000, and KnowAll must not make
            // such a guest known.
            RoleManager.KnowAll();
            await hear(new PlayerMessage.AddRoleResp_1105 { MsgRole = Role(Guest, time) });
            // Asking uses up the newness only of someone held for good: time 5000 gives true,
            // true, while -1 gives true, false.
            Assert.Equal([true, time > 0], new[] { Guest, Guest }.Select(RoleManager.HasCome));
        }

        static PlayerMessage.MsgRole Role(int id, long time) => new() { Id = id, LastTime = time };
    });

    [Fact]
    public void Roles_lists_tell_alone_which_emoji_and_phrases_are_unlocked_and_a_woman_without_a_voice_has_some() =>
        HeadlessGame.RunAtLogin(async hear =>
        {
            const int Companion = 11, Free = 111, Unlocked = 112, ForGold = 117;
            // VoiceType stays unset, which is the case of a woman without a voice; the phrase
            // editor must still have rows for her.
            Player = new() { CreateRoleId = Woman };
            await hear(new PlayerMessage.GetRoleListResp_1004
            {
                MsgRoles =
                {
                    new PlayerMessage.MsgRole { Id = Woman, LastTime = -1, UnlockHotLanguage = { Unlocked } },
                    new PlayerMessage.MsgRole { Id = Companion, LastTime = -1 },
                },
            });
            // Neither role in the list before mentioned emoji, so the 5 expected below comes from
            // this answer alone.
            await hear(new PlayerMessage.UnlockEmojiResp_1106 { RoleId = Companion, UnlockEmoji = { 5 } });
            Assert.Equal([5], RoleManager.UnlockedEmoji);
            ScreenManager.Instance.CreateMenu(UIPath.UI_FastSayEditor);
            // The rows are read only after yielding twice, which lets work that the menu has put
            // off run first.
            await Task.Yield();
            await Task.Yield();
            var rows = Scene.Current.Find("UIFastSayEditor(Clone)/RoleFastSay/Viewport/Content")!;
            var shown = rows.Transform.Children.ToArray().Where(row => row.SceneObject.IsActive);
            // Rows are named after their phrase ids. The expected order is unlocked 112, then 117
            // for gold, then 111. Take comes last and Select is lazy, so names beyond the third
            // row are never parsed.
            Assert.Equal([Unlocked, ForGold, Free], shown.Select(row => int.Parse(row.Name)).Take(3));
        });

    [Fact]
    public void Only_the_whole_form_of_an_id_makes_a_companion()
    {
        // This test does not pass through RunAtLogin, so it opens the archives itself before
        // asking about ids.
        Gallery.OpenArchives();
        // Accepted is a C followed by eight digits. The others fail by being too short, having
        // letters for digits, carrying a trailing letter, or lacking the C.
        Assert.Equal(["C00000012"], new[] { "C00000012", "C12", "Charlie", "C00000012a", "10000012" }.Where(Companions.IsOne));
    }

    [Fact]
    public void A_machine_without_a_time_has_free_draws_and_calls_nobody() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Common = 2;
        // Both intervals leave the draw free. Only 0 may call the player, through HasRoleFree and
        // the GuestBook mark; -1 must keep both quiet.
        foreach (var (time, calls) in new[] { (0, true), (-1, false) })
        {
            await hear(new ActivityMessage.GetTwistedEggDataResp_10001
            {
                MsgTwistedEgg = { new ActivityMessage.MsgTwistedEgg { Id = Common, FreeTimeInterval = time } },
            });
            Assert.Equal((true, calls, calls), (EggManager.IsFree(Common), EggManager.HasRoleFree, Mark.Shows("GuestBook")));
        }
    });

    [Fact]
    public void What_a_pet_costs_that_has_learned_enough_is_the_servers_to_say() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new() { Id = "1" };
        // Another test may have left a game.
        (FightNotify.isInGame, FightNotify.matchStatus) = (false, MatchStatus.None);
        var kind = DataManager.Instance.PetTable.Keys.First();
        // Quality 3 and level 5 are the same values the pet below is given, so exp in this row is
        // the threshold that applies to it.
        var level = DataManager.Instance.PetLevelTable[3][5];
        ScreenManager.Instance.CreateMenu(UIPath.UI_Pet);
        // Tests both sides of the threshold: one point short sends nothing, exactly enough sends
        // the request.
        foreach (var (experience, isSent) in new[] { (level.exp - 1, false), (level.exp, true) })
        {
            var pet = new PetMessage.MsgPet { Id = 1, TId = kind, Quality = 3, Level = 5, Exp = experience };
            await hear(new PetMessage.GetPetListResp_8101 { MsgPets = { pet } });
            // Message 8102 must go out although the player was given no money or items, so the
            // client may not hold the request back over the price.
            Assert.Equal(isSent, (await HeadlessGame.Sent(8102, async () =>
            {
                Scene.Current.Find($"{UIPath.UI_Pet}(Clone)")!.Find<Button>("Panel/RolePanel/FuncBtn")!.Click();
                await Task.Yield();
                await Task.Yield();
            })).Count > 0);
        }
    });

    [Fact]
    public void Whoever_has_more_stars_than_the_tables_know_stands_in_the_collection_with_the_others() =>
        HeadlessGame.RunAtLogin(async hear =>
        {
            // Bright's 99 stars lie beyond the tables while Plain's single star lies within them,
            // so both kinds must be laid out together.
            const int Bright = 11, Plain = 12;
            Player = new();
            await hear(new PlayerMessage.GetRoleListResp_1004
            {
                MsgRoles =
                {
                    new PlayerMessage.MsgRole { Id = Bright, LastTime = -1, Star = 99 },
                    new PlayerMessage.MsgRole { Id = Plain, LastTime = -1, Star = 1 },
                },
            });
            ScreenManager.Instance.CreateMenu(UIPath.UI_TrophySystem);
            await Task.Yield();
            await Task.Yield();
            var cells = Scene.Current.Find($"{UIPath.UI_TrophySystem}(Clone)/Panel/RoleScrollView/Viewport/Content")!;
            // Cells are numbered from 1 and must follow the order of RoleKit.Everybody. A missing
            // cell yields null and so fails the comparison.
            Assert.Equal(RoleKit.Everybody.Take(3).Select(role => role.name),
                Enumerable.Range(1, 3).Select(cell => cells.Find<Text>($"cell_{cell}/RoleInfo/Head/Name")?.PlainContent));
            // Too many stars must not fall back to nothing: 99 has to give more honour than 1, and
            // skills must still be found.
            Assert.True(RoleKit.HonourOf(Bright, 99) > RoleKit.HonourOf(Bright, 1));
            Assert.NotNull(RoleKit.SkillsOf(Bright, 99));
            // The server may count what these tables don't know.
            foreach (var (told, isMore) in new[] { (1_000_000, true), (1, false) })
            {
                Player = new() { HonorSum = told };
                // A told sum of 1,000,000 is taken as it is, while 1 is not what Sum returns.
                // Repeating told on both sides only makes a failure name its case.
                Assert.Equal((told, isMore), (told, HonourRoads.Sum == told));
            }
        });

    [Fact]
    public void A_level_of_honour_takes_nothing_that_nobody_knows_and_none_is_above_the_last() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Road = 1, Nothing = 999_999;
        Player = new() { Money = 1000 };
        var skill = DataManager.Instance.SkillTable.Keys.First();
        // The road has just levels 1 and 2, and both ask for five of an item with an id that is in
        // no table.
        var levels = new[] { 1, 2 }.Select(level =>
            new RoleHonorData { honor = Road, level = level, skillId = skill, itemId = Nothing, itemNum = 5 });
        using var roads = new Exchange<Table<RoleHonorData>>(DataManager.Instance.RoleHonorTable,
            [(Road, levels.Unique(row => row.level))]);
        ScreenManager.Instance.CreateMenu<ViewRoleHonorUpgrade>(UIPath.UI_RoleHonorUpGrade)!.SetData(Road, 1);
        await Task.Yield();
        // Exactly one request 1110 must go out: the unknown item may neither block the upgrade nor
        // break the click.
        Assert.Single(await HeadlessGame.Sent(1110, async () =>
        {
            Scene.Current.Find($"{UIPath.UI_RoleHonorUpGrade}(Clone)/Panel/FuncBtn")!.GetComponent<Button>()!.Click();
            await Task.Yield();
        }));
        // Honor and Level are parallel lists, so this puts road 1 at level 7. The table ends at 2,
        // and LevelOf must stop there.
        await hear(new PlayerMessage.GetUnlockRoleHonorResp_1111 { Honor = { Road }, Level = { 7 } });
        Assert.Equal(2, HonourRoads.LevelOf(Road));
    });

    /// <summary>
    /// Only web addresses, http or https, bring up the button; another scheme or an empty page
    /// leaves it hidden.
    /// </summary>
    [Theory]
    [InlineData("https://example.com/", true)]
    [InlineData("http://example.com/", true)]
    [InlineData("file:///page", false)]
    [InlineData("", false)]
    public void A_companion_with_a_web_page_has_a_button_for_it(string page, bool isShown) => HeadlessGame.RunAtLogin(async _ =>
    {
        const int Companion = 12;
        Player = new();
        using var roles = new Exchange<RoleData>(DataManager.Instance.RoleTable,
            [(Companion, new() { id = Companion, quality = 3, webpage = page })]);
        ScreenManager.Instance.CreateMenu("UIRolePanel");
        await Task.Yield();
        await Task.Yield();
        // The button is looked up even when it should be hidden, so it must exist in both cases
        // and differ only in being active.
        Assert.Equal(isShown, Scene.Current.Find("UIRolePanel(Clone)/WebPageBtn")!.IsActive);
    });

    [Fact]
    public void Who_is_not_painted_here_is_a_dark_shape_and_nobody_else() => HeadlessGame.RunAtLogin(async _ =>
    {
        const int Unpainted = 999, Painted = 12;
        var table = DataManager.Instance.RoleTable;
        // The painted companion's own row is read from the table and handed over again, because
        // the exchanged rows stand in for the table's content. Unpainted has a row but no picture.
        using var roles = new Exchange<RoleData>(table, [(Painted, table[Painted]), (Unpainted, new() { id = Unpainted, quality = 3 })]);
        var card = AssetManage.Instance.LoadSceneObject("VisitCard")!;
        await Task.Yield();
        var figure = card.Find<Image>("Mask/Figure")!;
        // One card is reused for all three, so a colour or picture left over from the previous
        // companion would show up as a failure.
        foreach (var (role, color) in new[] { (Painted, Color.White), (Unpainted, Color.Black), (Painted, Color.White) })
        {
            VisitCard.Show(card, role);
            // White goes together with Painted's own picture. For Unpainted the sprite must differ
            // from it, so a black shape of the companion shown before is not accepted.
            Assert.Equal((color, color == Color.White), (figure.Color, figure.Sprite == AssetManage.Instance.GetSprite($"lihui{Painted}")));
        }
    });

    [Fact]
    public void A_card_that_is_told_twice_is_there_once() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Carrier = 11, Card = 7;
        Player = new();
        var card = new SkillMessage.MsgSkillCard { Id = Card, TemplateId = DataManager.Instance.SkillCardTable.Keys.First(), Lv = 1 };
        await hear(new SkillMessage.GetSkillCardResp_2001 { MsgSkillCard = { card } });
        // The notice repeats card 7 from the list just heard. Cards are told apart by Id, so there
        // must still be one.
        await hear(new SkillMessage.AddSkillCardNotifyResp_2005 { MsgSkillCard = { card } });
        Assert.Single(SkillCardManager.GetAllSkillCards());
        var worn = new PlayerMessage.MsgSkillCardGrooves { Type = 1, SkillCardId = Card };
        await hear(new PlayerMessage.GetRoleListResp_1004
        {
            MsgRoles = { new PlayerMessage.MsgRole { Id = Carrier, LastTime = -1, MsgSkillCardGrooves = { worn } } },
        });
        // The role list already put card 7 into groove 1, and this answer says the same again; it
        // must not add a second groove entry.
        await hear(new SkillMessage.MosaicSkillCardResp_2002 { RoleId = Carrier, GroovesType = 1, SkillCardId = Card });
        Assert.Single(RoleManager.GetRole(Carrier)!.MsgSkillCardGrooves);
    });

    /// <summary>A card can grow beyond the levels that its own rows have.</summary>
    [Fact]
    public void A_card_with_few_levels_can_be_fed() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Few = 999, Quality = 3;
        Player = new();
        var cards = DataManager.Instance.SkillCardTable;
        var skill = DataManager.Instance.SkillTable.Keys.First();
        // Existing cards are kept and one is added whose only row is level 1. The spread copies
        // the old entries before Exchange receives them.
        using var table = new Exchange<Table<SkillCardData>>(cards, [.. cards.Select(card => (card.Key, card.Value)),
            (Few, new[] { new SkillCardData { id = Few, lv = 1, type = 1, quality = Quality, skillId = skill } }.Unique(row => row.lv))]);
        // Sixty cards of the same template provide plenty to feed, enough for the fed card to rise
        // above level 1.
        await hear(new SkillMessage.GetSkillCardResp_2001
        {
            MsgSkillCard = { Enumerable.Range(1, 60).Select(id => new SkillMessage.MsgSkillCard { Id = id, TemplateId = Few, Lv = 1 }) },
        });
        var window = ScreenManager.Instance.CreateMenu<ViewRoleSkillExp>(UIPath.UI_RoleSkillExp)!;
        window.Set(1, 11, 1);
        await Task.Yield();
        await Task.Yield();
        // Emptied so that the last assertion proves the toggle filled the text in again, and not
        // that it was left from opening the window.
        window.SceneObject.SetText("Panel/RoleSkill/Intro", "");
        // The toggle is named after the quality, so this picks the cards of quality 3, which all
        // sixty are.
        window.SceneObject.Find<Toggle>($"QualityList/Panel/{Quality}")!.IsOn = true;
        Assert.StartsWith("↑", window.SceneObject.Find<Text>("Panel/RoleSkill/Exp/UpgradeTips")!.PlainContent);
        Assert.Equal(DataManager.Instance.SkillTable[skill].explain, window.SceneObject.Find<Text>("Panel/RoleSkill/Intro")!.PlainContent);
    });

    [Fact]
    public void A_story_shows_everybody_who_is_known_and_its_gift_however_late_the_answer_comes() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Stranger = 999;
        const string Library = $"{UIPath.UI_RoleGroup}(Clone)", Story = $"{Library}/StoryPanel/Window";
        Player = new();
        int[] here = [11, 12, 13, 14, 15];
        // Groups come with or without brackets. Story 2 names a stranger who is not held, so it
        // shows two of its three people and moves behind story 3: the rows become stories 1, 3, 2
        // with 2, 5 and 2 heads.
        string[] groups = ["11,12", $"[11,{Stranger},12]", $"[{string.Join(',', here)}]"];
        using var stories = new Exchange<RoleGroupData>(DataManager.Instance.RoleGroupTable, groups.Select((group, place) =>
            (place + 1, new RoleGroupData { id = place + 1, groupRole = group, item = """{"type":1,"id":1,"num":5}""" })));
        await hear(new PlayerMessage.GetRoleListResp_1004
        {
            MsgRoles = { here.Select(id => new PlayerMessage.MsgRole { Id = id, LastTime = -1, Star = 1 }) },
        });
        ScreenManager.Instance.CreateMenu(UIPath.UI_RoleGroup);
        await Task.Yield();
        await Task.Yield();
        var content = Scene.Current.Find($"{Library}/Panel/Scroll View/Viewport/Content")!;
        var rows = content.Transform.Children.ToArray().Select(row => row.SceneObject).Where(row => row.IsActive).ToList();
        // Stories whose people are all here come first.
        Assert.Equal([2, 5, 2], rows.Select(row => Shown(row.Find("roles")!)));
        // Because of that order the second row is story 3, whose id is the sign used in the gift
        // answers below.
        rows[1].Find<Button>("storyBtn")!.Click();
        Assert.Equal(5, Shown(Scene.Current.Find($"{Story}/Heads")!));

        var take = Scene.Current.Find(Story)!.Find<Button>("RecBtn")!;
        take.Click();
        // The error ends the pending request, so the list with sign 3 that follows must not be
        // shown as a gift just received.
        await hear(new ClientMessage.ErrorResp_2());
        await hear(new PlayerMessage.GetRoleCollGiftResp_1561 { GotSigns = { 3 } });
        Assert.Null(ScreenManager.Instance.FindMenu<ViewAddItem>());
        // An answer without signs makes story 3 untaken again, which the wait for a usable button
        // confirms.
        await hear(new PlayerMessage.GetRoleCollGiftResp_1561());
        await HeadlessGame.Until(() => take.IsUsable);
        take.Click();
        Assert.False(take.IsUsable);
        // No answer is played here, so the button must become usable by itself. The answer after
        // it is thus a late one, and must still open the gift window.
        await HeadlessGame.Until(() => take.IsUsable);
        await hear(new PlayerMessage.GetRoleCollGiftResp_1561 { GotSigns = { 3 } });
        Assert.NotNull(ScreenManager.Instance.FindMenu<ViewAddItem>());

        // All stand side by side, within the place that the row has.
        static int Shown(SceneObject row)
        {
            var place = (RectTransform)row.Transform;
            var cells = row.Transform.Children.ToArray().Where(cell => cell.SceneObject.IsActive).Cast<RectTransform>().ToList();
            // Takes the left and right edge of every active cell and brings them into the
            // coordinates of the row's parent, so edges of different cells can be compared.
            var ends = cells.SelectMany(cell => new[] { cell.Rect.X, cell.Rect.Right }
                .Select(x => place.Parent!.ToLocal(cell.ToWorld(new(x, 0, 0))).X)).ToList();
            // Sorted edges mean left to right without overlap: 0, 10, 10, 20 passes, while 0, 10,
            // 8, 18 fails.
            Assert.Equal(ends.Order(), ends);
            // The whole span must fit the row's width, with 0.1 to spare for rounding. A row
            // without active cells fails here, as there is no edge to read.
            Assert.InRange(ends[^1] - ends[0], 0, place.Size.X + .1f);
            return cells.Count;
        }
    });
}
