using Game;
using Game.Data;
using Ginkgo;
using Google.Protobuf;

namespace GameTests;

public sealed class RefusalTests
{
    const long Day = TimeSpan.MillisecondsPerDay;

    static IEnumerable<string> Messages =>
        Scene.Current.Roots.SelectMany(root => root.GetComponentsBelow<IL_UIExplain>()).Select(message => message.content);

    [Fact]
    public void A_refusal_is_read_beside_other_messages_and_said_once() => HeadlessGame.RunAtLogin(async hear =>
    {
        PWTool.ShowMinTips("贈送成功！", canRepeat: true);
        int[] refusals = [Texts.TooLittleGold, Texts.TooLittleGold, Texts.TooFewJewels];
        await Task.WhenAll(refusals.Select(refusal => hear(new ClientMessage.ErrorResp_2 { Info = new() { Id = refusal } })));
        Assert.Equal(["贈送成功！", "金幣不足。", "鑽石不足。"], Messages);
    });

    [Fact]
    public void The_client_has_words_for_all_that_the_house_refuses() => HeadlessGame.RunAtLogin(_ =>
    {
        var refusals = typeof(Texts).GetFields().Select(text => (int)text.GetRawConstantValue()!);
        Assert.Empty(refusals.Except(DataManager.Instance.LanguageUtilsTable.Keys));
        return Task.CompletedTask;
    });

    /// <summary>
    /// Who leads an association without members, has taken its gift, has both cards of the season
    /// and all tries against the old master, and plays with a partner, presses what they can't use.
    /// </summary>
    [Fact]
    public void What_is_closed_says_why_when_it_is_pressed() => HeadlessGame.RunAtLogin(async hear =>
    {
        var now = ServerTimeManager.GetServerUnixTime();
        var cards = FinchReamManager.Season.Cards.Select(card => new PlayerMessage.MsgGoodsBuyLimit { GoodId = card, BuyNum = 1 });
        LocalPlayerData.player = new()
        {
            Id = "1",
            MsgAssociation = new() { AssociationId = 7, PositionId = 1, LastReceiveFreeDailyGiftTime = now },
            MsgGoodsBuyLimit = { cards },
        };
        LocalPlayerData.Set("Partner", "2");

        foreach (var (window, button, words, answer) in new (string, string, string, IMessage)[]
        {
            ("UIFinchReam", "Panel/FinchAward/Btns/UpgradeBtn", "已開通", new PlayerMessage.GetQsjqInfoResp_1521()),
            ("UIFinchReam", "Panel/BuyPanel/SheXiang/buySheBtn", "已購買", new PlayerMessage.GetQsjqInfoResp_1521()),
            ("UIGameMatch", "Panel/MatchingDetail/EndMatch", "組隊時不能取消", new PlayerMessage.StartMatchingResp_1002()),
            (UIPath.UI_InvitePlayerToGame, "Panel/Lables/2", "公會裏還沒有別人", new AssociationMessage.GetAssociationMembersResp_6010()),
            (UIPath.UI_AssociationDetail, "Panel/BGPanel/Pages/Store/Pages/GiftBag/Free/FuncBtn", "已領取", new AssociationMessage.GetAssociationResp_6004()),
            ("UIBossFight", "Panel/Add", "今晚不能再買挑戰次數了。", new PlayerMessage.GetBossGameDataResp_1515 { CurMoney = 1, BuyTimes = 5 }),
        })
        {
            var page = ScreenManager.Instance.CreateMenu<IL_UIBase>(window)!.SceneObject;
            await hear(answer);
            page.Find<Button>(button)!.Click();
            Assert.Equal(words, Messages.LastOrDefault());
        }
    });

    /// <summary>On a page of activities it is a task of the day that has just begun.</summary>
    [Fact]
    public void A_refused_claim_shows_no_reward() => HeadlessGame.RunAtLogin(async hear =>
    {
        var now = ServerTimeManager.GetServerUnixTime();
        LocalPlayerData.player = new() { Lv = 5 };
        foreach (var (window, state, button) in new (string, IMessage, string)[]
        {
            (UIPath.UI_TaskSystem, new MissionMessage.GetMissionDataResp_5001
            {
                MsgEverydayMission = new()
                {
                    Mission = { new MissionMessage.MsgMission { TemplateId = 2002, Status = MissionState.Finished } },
                },
            }, "Pages/Day/List/Viewport/Content/2002/Get/Take"),
            (UIPath.UI_MonthCard, new ActivityMessage.GetDailyGiftDataResp_10803
            {
                MsgDailyGift = { new ActivityMessage.MsgDailyGift { Type = 1, EndTime = now + Day } },
            }, "Panel/1/FuncBtn/LingQu"),
            (UIPath.UI_EveryDaySignin, new ActivityMessage.GetEverydaySignInResp_10501
            {
                MsgEverydaySignIn = new() { Years = 2027, Month = 1, Day = 9, SignInDays = { Enumerable.Range(1, 8) } },
            }, "Panel/Milestone/1/Icon"),
            ("UIGameActivitys", new ActivityMessage.qrrwResp_10811
            {
                ActTypeId = 1,
                StartTime = now - Day / 2,
                EndTime = now + Day,
                TaskPro = { new ActivityMessage.QrrwTaskPro { Id = 611, Num = 99 } },
            }, "Pages/Act_SevenDayTask_1/Tasks/Viewport/Content/611/ClickButton/Take"),
        })
        {
            if (window == "UIGameActivitys")
                ViewGameActivitys.OpenAlone(Game.Data.ActivityType.QiRiRenWu);
            else
                ScreenManager.Instance.CreateMenu(window);
            await hear(state);
            var claim = Scene.Current.Find($"{window}(Clone)/{button}")!;
            Assert.True(claim.IsShown, button);
            claim.GetComponent<Button>()!.Click();
            await hear(new ClientMessage.ErrorResp_2());
            for (var end = Scene.Current.Time.Now + 1; Scene.Current.Time.Now < end;)
                await Task.Yield();
            Assert.True(Scene.Current.Find("UIAddItem(Clone)") == null, button);
        }
    });

    /// <summary>The refusal doesn't say which request it is about.</summary>
    [Fact]
    public void A_refusal_leaves_the_gold_in_the_jar_and_a_gift_still_counts() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new();
        DrinkShopManager.Collect(null);
        await hear(new EmployeeMessage.GoldShopResp_7018 { GoldNum = 500 });
        await hear(new ClientMessage.ErrorResp_2());
        await hear(new AssociationMessage.AssociationDonateResp_6013());
        Assert.Equal((500, 1), (DrinkShopManager.goldShopResp_7018!.GoldNum, AssociationManager.GiftsToday));
    });
}
