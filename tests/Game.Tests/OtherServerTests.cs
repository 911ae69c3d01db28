/*
 * Feeds windows and managers with answers that are sparse, late, doubled or unexpected, and checks
 * what is shown, counted or sent in return. Most tests go through a list of cases, each with a
 * message and the result it must have, so a new case is one more entry. hear delivers an answer,
 * and HeadlessGame.Sent collects the requests of one number that go out while its action runs. The
 * cases of one list share a player and the open windows, so their order can matter.
 */
using Game;
using Game.Data;
using Ginkgo;
using Google.Protobuf;
using static Game.Data.Gender;

namespace GameTests;

/// <summary>
/// What the practice server does in one way, and another one may do in another, all over the house.
/// Single rooms have tests of their own.
/// </summary>
public sealed class OtherServerTests
{
    /// <summary>A number that is 0 isn't written, and an empty record may be missing.</summary>
    [Fact]
    public void What_is_left_out_is_read_as_it_is_meant() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int OfMembers = 18;
        LocalPlayerData.player = new()
        {
            UseHeadBoxId = OfMembers, HeadBox = { new PlayerMessage.MsgHeadBox { HeadBoxId = OfMembers, EndTime = Stay.ForGood } },
        };
        // Each window is opened before its news arrives. A life tree without a level, for
        // instance, must be shown as level 1 and not as 0.
        foreach (var (window, news, button, part, words) in new (string, IMessage, string, string, string)[]
        {
            (UIPath.UI_LifeTree, new PlayerMessage.GetLifeTreeResp_1501 { MsgLifeTree = new() }, "", "State/Level/Icon/Value", "1"),
            (UIPath.UI_FirstReCharge, new ActivityMessage.GetFristRechargeResp_10100(), "", "Ensure/Tips", "儲值"),
            (UIPath.UI_PersionSystem, new PlayerMessage.GetVipInfoResp_1571(), "Page/Detail/PlayerInfo/HeadImg", "ChangeHead/Window/Preview/Time/value", "30天"),
        })
        {
            ScreenManager.Instance.CreateMenu(window);
            await hear(news);
            var panel = Scene.Current.Find($"{window}(Clone)/Panel")!;
            if (button != "")
                panel.Find<Button>(button)!.Click();
            // The window's name stands on both sides only so that a failure tells which case it
            // was.
            Assert.Equal((window, true, words), (window, panel.Find(part)!.IsShown, panel.Find<Text>(part)!.PlainContent));
        }
    });

    /// <summary>On the evening after a stop answers take their time. Until then windows wait, and say nothing that isn't so.</summary>
    [Fact]
    public void What_is_answered_after_ten_seconds_is_shown() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1", Lv = 99, MsgAssociation = new() { AssociationId = 7, PositionId = 1 } };
        LocalPlayerData.isLogin = true;
        var settings = DataManager.Instance.ActivityDataTable.Values.First();
        // The settings row belongs to the shared table, so its time is kept here and put back once
        // the round is over. A time of 1 makes the round short.
        var time = settings.redBagConTime;
        settings.redBagConTime = 1;
        ViewRedPocket.OpenPage();
        await hear(new ActivityMessage.redBagInfoResp_10817 { ActTypeId = 1, Times = 1 });
        var rain = Scene.Current.Find($"{UIPath.UI_RedPocket}(Clone)")!;
        rain.Find<Button>("Panel/StartPanel/StartBtn")!.Click();
        // The round has ended here, but its score hasn't been answered, so the result is still
        // open.
        await HeadlessGame.Until(() => !rain.Find("Panel/GamePanel/BagRoot")!.IsActive);
        settings.redBagConTime = time;

        // These windows and the chat message all start before the wait, so one pause serves for
        // all of them.
        var house = ScreenManager.Instance.CreateMenu<ViewAssociationDetail>(UIPath.UI_AssociationDetail)!;
        var card = ScreenManager.Instance.CreateMenu<ViewPersionSystem>(UIPath.UI_PersionSystem)!;
        card.ShowPlayerInfo("2");
        ViewPaiJuDetail.Open(new() { PaiJuId = "game" });
        var game = ScreenManager.Instance.FindMenu<ViewPaiJuDetail>()!;
        var field = AssetManage.Instance.LoadSceneObject("UIReName")!.Find<InputField>("Panel/InputField")!;
        field.Content = "早晨";
        ChatSpeech.Send(field, TalkChannel.World, "", null);

        await Scene.Current.Timers.Wait(10);
        Assert.Equal("", field.Content);
        // Each check is a function because it has to look after its answer was heard, not while
        // the list is made.
        foreach (var (answer, isShown) in new (IMessage, Func<bool>)[]
        {
            (new ActivityMessage.redBagInfoResp_10817 { ActTypeId = 1, ReqType = 1, Score = 5 }, () => rain.Find("Panel/ResultPanel")!.IsActive),
            (new AssociationMessage.GetAssociationResp_6004 { MsgAssociation = new() { Id = 7 }, MsgAssociationMember = new() { PositionId = 1 } }, () => house.Page("AssocInfo").IsShown),
            (new PlayerMessage.GetOhterPlayerInfoResp_1010 { MsgOhterPlayer = new() { Id = "2", Name = "陳伯" } }, () => !card.SceneObject.Find("Mask")!.IsActive),
            (new PlayerMessage.GetPaiJuAllInfoResp_1402 { PaiJuId = "game", MsgPaiJuAllData = new() }, () => game.SceneObject.Find("Panel/PaiJuInfo")!.IsActive),
        })
        {
            await hear(answer);
            Assert.Equal((answer.Descriptor.Name, true), (answer.Descriptor.Name, isShown()));
        }
    });

    /// <summary>A server answers, and tells little else.</summary>
    [Fact]
    public void What_a_change_brings_with_it_is_asked_for() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1", CreateRoleId = Man };
        // All rewards but the first are taken already, so taking the first one below completes the
        // set.
        await hear(new ActivityMessage.GetLoopRechargeRewardResp_10801
        {
            RewardIds = { DataManager.Instance.LoopRechargeRewardTable.Keys.Skip(1) },
        });
        ViewGameActivitys.OpenAlone(ActivityType.TimeLimitGift);
        // Each piece of news is paired with the number of the request that must follow. A new role
        // asks for the roles by 1004, the last reward asks for the rewards by 10801, and the
        // limited gifts ask for the roles too.
        foreach (var (news, request) in new (IMessage, int)[]
        {
            (new PlayerMessage.PlayerDataUpdateResp_1001
            {
                Type = { PlayerMessage.MsgPlayer.CreateRoleIdFieldNumber }, MsgPlayer = new() { CreateRoleId = Woman },
            }, 1004),
            (new ActivityMessage.ReceiveLoopRechargeRewardResp_10802 { RewardId = DataManager.Instance.LoopRechargeRewardTable.Keys.First() }, 10801),
            (new ShopMessage.GetLimitedGiftsResp_3008(), 1004),
        })
            Assert.NotEmpty(await HeadlessGame.Sent(request, () => hear(news)));
    });

    /// <summary>Only what nobody has asked for again, and only for a second: later the same words are news.</summary>
    [Fact]
    public void An_answer_that_comes_twice_counts_once() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        var heard = 0;
        PetManager.Listen(UIRoot.Instance, (_, _) => heard++);
        // Each turn has the requests sent, the pause before the answer, and the total heard so
        // far. Two requests in the fourth turn let two equal answers count, 3 and 4; the next one
        // has no request left and stays at 4. After 1.1 seconds the same answer counts again,
        // which makes 5.
        var turns = new[] { (1, 0f, 1), (0, 0f, 1), (1, 0f, 2), (2, 0f, 3), (0, 0f, 4), (0, 0f, 4), (0, 1.1f, 5) };
        foreach (var (requests, pause, counted) in turns)
        {
            // Waits until the requests have gone out, so that the answer below comes after them.
            await HeadlessGame.Sent(8107, () =>
            {
                for (var request = 0; request < requests; request++)
                    NetControl.Request(new PetMessage.PetFightReq_8107());
                return Task.CompletedTask;
            });
            await Scene.Current.Timers.Wait(pause);
            await hear(new PetMessage.PetFightResp_8107 { Id = 1 });
            Assert.Equal(counted, heard);
        }
    });

    [Fact]
    public void What_fails_before_a_login_is_not_told_as_the_next_players_fault() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        // The failure is logged while isLogin hasn't been set by this test. The two turns that
        // follow leave time for a report to be made ready.
        Log.Exception(new InvalidOperationException("Nobody is logged in."));
        await Task.Yield();
        await Task.Yield();
        // The heartbeat is the first sign of a server that listens, and no message 1301 may go out
        // with it.
        Assert.Empty(await HeadlessGame.Sent(1301, () =>
            hear(new ClientMessage.HeartbeatConnectResp_0 { ServerTime = ServerTimeManager.GetServerUnixTime() })));
    });
}
