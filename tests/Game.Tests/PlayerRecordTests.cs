/*
 * Checks how the player's record, the worn frame and the lasting effects follow the server's
 * messages. The tests fill LocalPlayerData.player, pass answers to `hear` or call
 * TakeOffLapsedFrame, and compare the record, PlayerManager's state or the texts in the player's
 * window. The record and PlayerManager are reached through static members, so each test sets a
 * player of its own before it starts.
 */
using Game;
using Game.Data;
using Ginkgo;

namespace GameTests;

public sealed class PlayerRecordTests
{
    [Fact]
    public void The_record_follows_the_server_field_by_field() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Name = "阿明", Money = 5, Concern = 3, UseHeadBoxId = 2, CreateRoleId = 9, UseEmoji = { 1, 2 } };
        // The role's entry is kept apart from the record, under the same id as CreateRoleId, and
        // the update has to reach both.
        RoleManager.myRoleList[9] = new() { UnlockEmoji = { 5 } };
        var told = new List<string>();
        // The handler gets the value from before the change. It is null for fields that have no
        // single old value to show, and those are noted as "a list".
        void OnField(int field, object? before) => told.Add($"{field} was {before ?? "a list"}");
        void OnEvent(DataEvent change, object? answer) => told.Add($"{change}");
        PlayerManager.OnFieldChanged += OnField;
        PlayerManager.OnDataEvent += OnEvent;

        // 34 and 999 aren't for this message.
        await hear(new PlayerMessage.PlayerDataUpdateResp_1001
        {
            Type = { 102, 34, 108, 99, 999 },
            MsgPlayer = new() { Money = 80, UseEmoji = { 3 }, MsgRole = new() { Id = 9, UnlockEmoji = { 3, 5 } }, UseHeadBoxId = 8 },
        });
        // Messages compare by content, so this covers the fields that must not change as well.
        // UseEmoji is replaced rather than added to, and UseHeadBoxId stays 2 although the message
        // carries 8.
        Assert.Equal(
            new()
            {
                Name = "阿明",
                Money = 80,
                Concern = 3,
                UseHeadBoxId = 2,
                CreateRoleId = 9,
                UseEmoji = { 3 },
                MsgRole = new() { Id = 9, UnlockEmoji = { 3, 5 } },
            },
            LocalPlayerData.player);
        // Here the emoji are merged: 5 was there and keeps its place, 3 is added behind it, and 5
        // doesn't appear twice.
        Assert.Equal([5, 3], RoleManager.myRoleList[9].UnlockEmoji);
        await hear(new PlayerMessage.UpdateGameStarRatingResp_1017 { GameStarRating = "0" });
        await hear(new PlayerMessage.UpdatePlayerHeadBoxResp_1200 { HeadBoxId = 8 });
        Assert.Equal(8, LocalPlayerData.player.UseHeadBoxId);
        // The fields come in the order of Type, then one event for the whole message. The star
        // rating leaves no entry, and the frame is told by an event alone.
        Assert.Equal(["102 was 5", "108 was a list", "99 was a list", "OnPlayerDataUp", "OnUpHeadBox"], told);

        await hear(new PlayerMessage.GetSpVipInfoResp_1572 { IsVip = 1, ReqType = 2 });
        Assert.True(PlayerManager.IsVipMember);
        // Membership is not part of the record, so Reset has to clear it too.
        LocalPlayerData.Reset();
        Assert.False(PlayerManager.IsVipMember);
        // The events are static and would keep calling these handlers after the test.
        PlayerManager.OnFieldChanged -= OnField;
        PlayerManager.OnDataEvent -= OnEvent;
    });

    [Fact]
    public void A_record_of_which_nothing_is_left_tells_that_all_is_spent() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Money = 5, Signature = "茶" };
        // The message names two fields but has no MsgPlayer, so both must fall back to their
        // defaults instead of keeping 5 and 茶.
        await hear(new PlayerMessage.PlayerDataUpdateResp_1001
        {
            Type = { PlayerMessage.MsgPlayer.MoneyFieldNumber, PlayerMessage.MsgPlayer.SignatureFieldNumber },
        });
        Assert.Equal(new PlayerMessage.MsgPlayer(), LocalPlayerData.player);
    });

    [Fact]
    public void What_was_lent_twice_lasts_as_long_as_the_longer_loan() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Frame = 5, Effect = 3;
        var day = (long)TimeSpan.FromDays(1).TotalMilliseconds;
        var now = ServerTimeManager.GetServerUnixTime();
        // The same frame is lent twice: one loan ended long ago, the other runs for another day
        // and a half.
        LocalPlayerData.player = new()
        {
            UseHeadBoxId = Frame,
            HeadBox =
            {
                new PlayerMessage.MsgHeadBox { HeadBoxId = Frame, EndTime = 1 },
                new PlayerMessage.MsgHeadBox { HeadBoxId = Frame, EndTime = now + day + day / 2 },
            },
        };
        PlayerManager.TakeOffLapsedFrame();
        // The first entry alone would take the frame off; the longer loan keeps it on.
        Assert.Equal(Frame, LocalPlayerData.player.UseHeadBoxId);
        ScreenManager.Instance.CreateMenu(UIPath.UI_PersionSystem);
        await Task.Yield();
        await Task.Yield();
        var panel = Scene.Current.Find($"{UIPath.UI_PersionSystem}(Clone)/Panel")!;
        panel.Find<Button>("Page/Detail/PlayerInfo/HeadImg")!.Click();
        // A day and a half is left, so the text starts with one whole day.
        Assert.StartsWith("1天", panel.Find<Text>("ChangeHead/Window/Preview/Time/value")!.PlainContent);

        await hear(new PlayerMessage.PlayerDataUpdateResp_1001
        {
            Type = { PlayerMessage.MsgPlayer.MsgBuffInfoFieldNumber },
            MsgPlayer = new()
            {
                MsgBuffInfo =
                {
                    new CommonMessage.MsgBuffInfo { BuffType = Effect, LastTime = day },
                    new CommonMessage.MsgBuffInfo { BuffType = Effect },
                },
            },
        });
        // The second entry has no LastTime and must not shorten the first. The end is reckoned
        // from a moment after `now` was read, so it lies a little above now + day; the upper bound
        // leaves room for that.
        Assert.InRange(PlayerManager.EffectEnds[Effect], now + day, now + 2 * day);
    });

    /// <summary>The frame may have an end of its own, or go with the membership.</summary>
    [Fact]
    public void A_members_frame_counts_the_hours_of_its_last_day() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int OfMembers = 18;
        // Once the frame has no end of its own, and once it ends in five hours.
        foreach (var end in (long[])[Stay.ForGood, ServerTimeManager.GetServerUnixTime() + (long)TimeSpan.FromHours(5).TotalMilliseconds])
        {
            LocalPlayerData.player = new()
            {
                UseHeadBoxId = OfMembers,
                HeadBox = { new PlayerMessage.MsgHeadBox { HeadBoxId = OfMembers, EndTime = end } },
            };
            ScreenManager.Instance.CreateMenu(UIPath.UI_PersionSystem);
            await hear(new PlayerMessage.GetVipInfoResp_1571 { CurDay = 30 });
            var panel = Scene.Current.Find($"{UIPath.UI_PersionSystem}(Clone)/Panel")!;
            panel.Find<Button>("Page/Detail/PlayerInfo/HeadImg")!.Click();
            // Either way less than a day is left, so the text begins with 0 days and goes on down
            // to the minutes.
            Assert.Matches("^0天.+分$", panel.Find<Text>("ChangeHead/Window/Preview/Time/value")!.PlainContent);
            ScreenManager.Instance.CloseAll();
            // Gives the closed window a turn to go, so that the next round finds its own.
            await Task.Yield();
        }
    });

    /// <summary>The login tells them once, to whoever comes after another player, too.</summary>
    [Fact]
    public void Effects_are_there_from_the_login_on() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Effect = 3;
        // Somebody else's record is there before the login, and it must not keep the new player's
        // effects from being taken over.
        LocalPlayerData.player = new() { Id = "before" };
        Scene.Current.Find("UILogin(Clone)/Code")!.GetComponent<InputField>()!.Content = "阿明";
        Scene.Current.Find("UILogin(Clone)/But_Login")!.GetComponent<Button>()!.Click();
        await hear(new EngineMessage.LoginResp_103
        {
            MsgPlayer = new() { Id = "1", MsgBuffInfo = { new CommonMessage.MsgBuffInfo { BuffType = Effect, LastTime = 100_000 } } },
        });
        // A second answer to the same login changes nothing: the id remains "1".
        await hear(new EngineMessage.LoginResp_103 { MsgPlayer = new() { Id = "too late" } });
        Assert.Equal("1", LocalPlayerData.id);
        // The effect came with the login answer itself; no update followed.
        Assert.Contains(Effect, PlayerManager.EffectEnds);
    });

    /// <summary>One frame for good, one of which nothing is known, and one whose time is over.</summary>
    [Fact]
    public void Only_a_lent_frame_whose_time_is_over_is_taken_off_and_the_server_hears_it() => HeadlessGame.RunAtLogin(async _ =>
    {
        // The variable and LocalPlayerData.player are the same object, so the frames set below are
        // the ones PlayerManager sees.
        var player = LocalPlayerData.player = new()
        {
            HeadBox =
            {
                new PlayerMessage.MsgHeadBox { HeadBoxId = 4, EndTime = -1 },
                new PlayerMessage.MsgHeadBox { HeadBoxId = 5, EndTime = 1 },
            },
        };

        var left = new List<int>();
        var sent = await HeadlessGame.Sent(1200, () =>
        {
            // Frame 4 has -1 for an end and is kept for good, 7 isn't in HeadBox at all, and the
            // time of 5 is over.
            foreach (var frame in (int[])[4, 7, 5])
            {
                player.UseHeadBoxId = frame;
                PlayerManager.TakeOffLapsedFrame();
                left.Add(player.UseHeadBoxId);
            }
            return Task.CompletedTask;
        });
        // Only 5 is taken off, which leaves 0. Three calls produce one message, so the frames that
        // stay on cause none.
        Assert.Equal([4, 7, 0], left);
        Assert.Single(sent);
    });
}
