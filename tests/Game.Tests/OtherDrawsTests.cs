/*
 * Plays the server against the summoning window in a headless game and checks which cards lie out,
 * what is offered and which requests are sent. Tests set the player and create the window, mostly
 * through Open, press buttons by their path in the scene and hand replies to `hear`. A draw with
 * cards needs its order: press, hear the reply, Reveal, then send the cards away, after which the
 * page takes input again.
 */
using Game;
using Game.Data;
using Ginkgo;

namespace GameTests;

/// <summary>
/// Draws beside another server: it gives more cards or fewer, knows other companions,
/// and tells of its machines when it likes.
/// </summary>
public sealed class OtherDrawsTests
{
    /// <summary>
    /// Book is both a key of EggTable and the Id in the replies. Stranger must stay an id without a
    /// companion here, or nine things and one stranger would lay out ten cards.
    /// </summary>
    const int Book = 2, Stranger = 999;
    const string Page = "UISummon(Clone)/Pages/YingLingZhaoHuan", Terrace = $"{Page}/Room/SummonRoom(Clone)";

    static bool IsPageThere => Scene.Current.Find($"{Page}/Panel")!.GetComponent<CanvasGroup>()!.BlocksRaycasts;

    static bool CanSendAway => Scene.Current.Find($"{Page}/After/FlyBtn")!.IsActive;

    /// <summary>
    /// Inactive children are left out, so places without a card don't count.
    /// </summary>
    static IEnumerable<SceneObject> CardsOf(string draw) =>
        Scene.Current.Find($"{Terrace}/{draw}_Move")!.Transform.Children.ToArray()
            .Select(way => way.SceneObject).Where(way => way.IsActive);

    /// <summary>What has no place on the terrace lies in the bag, and what this client can't name leaves none.</summary>
    [Fact]
    public void Ten_draws_lay_out_what_has_come_however_many_that_are() => HeadlessGame.RunAtLogin(async hear =>
    {
        await Open(hear);
        // The rows are things, strangers and expected cards: eleven things fill ten places, and
        // nine with a stranger lay out nine. All rows share one window, so cards left over from
        // the ten would spoil the count of the eight.
        foreach (var (things, strangers, cards) in new[] { (10, 0, 10), (11, 0, 10), (8, 0, 8), (9, 1, 9) })
        {
            await Press("Panel/Draws/TenBtn");
            await hear(Ten([.. Things(things), .. Enumerable.Repeat(Companion(Stranger), strangers)]));
            await Reveal();
            Assert.Equal((things, cards), (things, CardsOf("kaixiang-ten").Count()));
            await Press("After/FlyBtn");
            await HeadlessGame.Until(() => IsPageThere);
        }
    });

    [Fact]
    public void A_draw_that_brings_nothing_known_gives_the_page_back() => HeadlessGame.RunAtLogin(async hear =>
    {
        await Open(hear);
        await Press("Panel/Draws/OneBtn");
        Assert.False(IsPageThere);
        // With nothing known in the reply there are no cards to send away, so the page must be
        // back as soon as the reply is handled, without Reveal or a wait.
        await hear(new ActivityMessage.TwistedEggResp_10002 { MsgTwistedEgg = new() { Id = Book }, MsgDropInfo = Companion(Stranger) });
        Assert.True(IsPageThere);
        await Press("Panel/Draws/TenBtn");
        await hear(Ten([Companion(Stranger)]));
        Assert.True(IsPageThere);
    });

    [Fact]
    public void After_a_refusal_the_page_waits_until_the_cards_before_are_away() => HeadlessGame.RunAtLogin(async hear =>
    {
        await Open(hear);
        await Press("Panel/Draws/TenBtn");
        await hear(Ten(Things(10)));
        await Reveal();
        // This button belongs to the view after a draw, so the refusal comes while ten cards are
        // still out. That is why the page isn't back at once.
        await Press("After/TenBtn");
        await hear(new ClientMessage.ErrorResp_2());
        Assert.False(IsPageThere);
        await HeadlessGame.Until(() => IsPageThere);
        await Press("Panel/Draws/OneBtn");
        await hear(new ActivityMessage.TwistedEggResp_10002 { MsgTwistedEgg = new() { Id = Book }, MsgDropInfo = Things(1)[0] });
        await Reveal();
    });

    /// <summary>Plain members have more free draws beside our server than beside others.</summary>
    [Fact]
    public void What_is_called_free_and_refused_or_paid_for_is_not_offered_again() => HeadlessGame.RunAtLogin(async hear =>
    {
        await Open(hear);
        await hear(new PlayerMessage.GetVipInfoResp_1571
        {
            IsVip = 1,
            ConfigVipTqDatas = { new PlayerMessage.ConfigVipTqData { Type = 10, Num = 1 } },
        });
        // With FreeCount at the table's freeCut, just the draw that Num = 1 adds is left: if
        // freeCut were 1, one of two would be used.
        var used = DataManager.Instance.EggTable[Book].freeCut;
        var state = new ActivityMessage.GetTwistedEggDataResp_10001
        {
            MsgTwistedEgg = { new ActivityMessage.MsgTwistedEgg { Id = Book, FreeCount = used } },
        };
        await hear(state);
        await Press("Panel/Draws/FreeBtn");
        await hear(new ClientMessage.ErrorResp_2());
        // The count hasn't moved since the refusal, so hearing it again must not bring the free
        // button back.
        await hear(state);
        Assert.Equal((false, true),
            (Scene.Current.Find($"{Page}/Panel/Draws/FreeBtn")!.IsActive, Scene.Current.Find($"{Page}/Panel/Draws/OneBtn")!.IsActive));

        // If the server counts on, it has granted the draw, and the refusal meant something else.
        foreach (var count in (int[])[used + 1, used])
        {
            // The count goes up by one and back. The change lifts the refusal, so the number that
            // was closed before is free once more.
            state.MsgTwistedEgg[0].FreeCount = count;
            await hear(state);
        }
        Assert.True(EggManager.IsFree(Book));
        await Press("Panel/Draws/FreeBtn");
        await hear(new ClientMessage.ErrorResp_2());
        Assert.False(EggManager.IsFree(Book));
        // An allowance raised from 1 to 2 lifts a refusal too, without a new count.
        await hear(new PlayerMessage.GetVipInfoResp_1571
        {
            IsVip = 1,
            ConfigVipTqDatas = { new PlayerMessage.ConfigVipTqData { Type = 10, Num = 2 } },
        });
        Assert.True(EggManager.IsFree(Book));

        Scene.Current.Find("UISummon(Clone)/Hub/Lables")!.GetComponent<Tabs>()!.Choose("ChongWuZhaoHuan");
        // Round 0 answers with a draw granted for gold, round 1 with a refusal. The look before
        // tells of 0, then 1 used and still leaves one free; either answer must take it away.
        for (used = 0; used < 2; used++)
        {
            Google.Protobuf.IMessage news = used == 0
                ? new PetMessage.PetGetResp_8109 { ReqType = (int)PetCall.OneForGold }
                : new ClientMessage.ErrorResp_2();
            await hear(new PetMessage.PetGetResp_8109 { ReqType = (int)PetCall.Look, UseFreeTimes = used });
            Assert.True(PetManager.HasPerFree);
            ViewPetSummonPanel.instance!.OnSummon(1, isfree: true);
            await hear(news);
            Assert.False(PetManager.HasPerFree);
        }
    });

    [Fact]
    public void Nothing_is_drawn_before_the_server_has_told_what_is_free() => HeadlessGame.RunAtLogin(async hear =>
    {
        await Open(hear, isTold: false);
        // Sent gathers the frames with this message id that go out during the press. As nothing
        // was asked, the page must not wait either.
        Assert.Empty(await HeadlessGame.Sent(10002, () => Press("Panel/Draws/OneBtn")));
        Assert.True(IsPageThere);
        Scene.Current.Find("UISummon(Clone)/Hub/Lables")!.GetComponent<Tabs>()!.Choose("JiNengNiuDan");
        await Task.Yield();
        Assert.Empty(await HeadlessGame.Sent(10002, () => Click("UISummon(Clone)/Pages/JiNengNiuDan/Machine/3/yaogan")));
    });

    /// <summary>So it is after midnight: a new free draw must not pass for the ten that the window names.</summary>
    [Fact]
    public void Ten_more_capsules_are_ten_though_one_is_free_by_now() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int AtTheDoor = 3;
        await Open(hear);
        // Open tells of the book alone, so this machine gets its own count; 99 used leave none
        // free.
        await hear(Machine(used: 99));
        Scene.Current.Find("UISummon(Clone)/Hub/Lables")!.GetComponent<Tabs>()!.Choose("JiNengNiuDan");
        await Task.Yield();
        Scene.Current.Find($"UISummon(Clone)/Pages/JiNengNiuDan/Machine/{AtTheDoor}/Below/10")!.GetComponent<Toggle>()!.IsOn = true;
        await Click($"UISummon(Clone)/Pages/JiNengNiuDan/Machine/{AtTheDoor}/yaogan");
        await hear(new ActivityMessage.TwistedEggTenEvenResp_10003
        {
            MsgTwistedEgg = new() { Id = AtTheDoor },
            MsgDropInfo = { Things(10) },
        });
        await HeadlessGame.Until(() => Scene.Current.Find("UIAddItem(Clone)") != null);
        // A count of 0 makes a draw free while the window is open. OnceAgain must still send one
        // request for ten, 10003.
        await hear(Machine(used: 0));
        Assert.True(EggManager.IsFree(AtTheDoor));
        Assert.Single(await HeadlessGame.Sent(10003, () => Click("UIAddItem(Clone)/Panel/FuncBtns/OnceAgain")));

        static ActivityMessage.GetTwistedEggDataResp_10001 Machine(int used) =>
            new() { MsgTwistedEgg = { new ActivityMessage.MsgTwistedEgg { Id = AtTheDoor, FreeCount = used } } };
    });

    [Fact]
    public void A_machine_without_a_row_is_away_and_an_unreadable_thing_costs_the_book_only_itself() => HeadlessGame.RunAtLogin(async _ =>
    {
        const int AtTheDoor = 3, Upstairs = 4, Companion = 12;
        LocalPlayerData.player = new();
        // The table has a row for 4 and none for 3. Of the three pools, the first has an id that
        // is no number and the second is a bare 7, so the book lists companion 12 alone.
        using var machines = new Exchange<TwistedEggData>(DataManager.Instance.EggTable,
        [
            (Upstairs, new()
            {
                id = Upstairs,
                payWay = """{"type":1,"id":1,"num":5}""",
                dropPools = $$"""[{"type":4,"id":"?","num":1},7,{"type":5,"id":{{Companion}},"num":1,"weight":3}]""",
            }),
        ]);
        var page = AssetManage.Instance.LoadSceneObject("UIActionNiuDan")!;
        await Task.Yield();
        Assert.Equal((false, true), (page.Find($"Machine/{AtTheDoor}")!.IsActive, page.Find($"Machine/{Upstairs}")!.IsActive));
        Assert.Equal("5", page.Find<Text>($"Machine/{Upstairs}/yaogan/Row/Price/1/Number")!.PlainContent);
        Assert.Equal([Companion], ViewHandBook.GetData(Upstairs).Select(thing => thing.Item.m_Id));
        ScreenManager.Instance.CreateMenu(UIPath.UI_Summon);
        // With no row for the book, the window opens on the pets' tab.
        Assert.Equal("ChongWuZhaoHuan", Scene.Current.Find("UISummon(Clone)/Hub/Lables")!.GetComponent<Tabs>()!.Chosen);
    });

    /// <summary>
    /// Gives money and jewels for paid draws and reports 99 free ones as used, so that a press on
    /// OneBtn is a paid draw. The yield lets the new window start before a button is pressed.
    /// </summary>
    static async Task Open(Func<Google.Protobuf.IMessage, Task> hear, bool isTold = true)
    {
        LocalPlayerData.player = new() { Id = "1", Money = 1_000_000_000, Jewel = 1_000_000 };
        ScreenManager.Instance.CreateMenu(UIPath.UI_Summon);
        if (isTold)
        {
            await hear(new ActivityMessage.GetTwistedEggDataResp_10001
            {
                MsgTwistedEgg = { new ActivityMessage.MsgTwistedEgg { Id = Book, FreeCount = 99 } },
            });
        }
        await Task.Yield();
    }

    static Task Press(string button) => Click($"{Page}/{button}");

    static async Task Click(string button)
    {
        Scene.Current.Find(button)!.GetComponent<Button>()!.Click();
        await Task.Yield();
    }

    /// <summary>Opens the case and waits until all cards lie there.</summary>
    static async Task Reveal()
    {
        Scene.Current.Find(Terrace)!.GetComponent<SummonManager>()!.Evaluate(.14f);
        await HeadlessGame.Until(() => CanSendAway);
    }

    static CommonMessage.MsgDropInfo Companion(int id) => new() { Type = ItemType.DATA_JSON_TYPE_ROLE, Id = id, Num = 1 };

    /// <summary>
    /// These are the first keys of ItemTable, so they differ and are known here; a table with fewer
    /// rows gives fewer.
    /// </summary>
    static CommonMessage.MsgDropInfo[] Things(int count) =>
        [.. DataManager.Instance.ItemTable.Keys.Take(count)
            .Select(id => new CommonMessage.MsgDropInfo { Type = ItemType.DATA_JSON_TYPE_ITEM, Id = id, Num = 1 })];

    static ActivityMessage.TwistedEggTenEvenResp_10003 Ten(CommonMessage.MsgDropInfo[] drops) =>
        new() { MsgTwistedEgg = new() { Id = Book }, MsgDropInfo = { drops } };
}
