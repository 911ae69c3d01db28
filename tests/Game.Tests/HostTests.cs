/*
 * Tests what passes between the game and the host it runs in: statistics, answers, reminders and
 * the way to a store. Most tests put a Listener into the static Main.Host, let the game act and
 * read the requests from Heard. The host and the player are shared by the whole process, so each
 * test sets the player it needs and takes its host away again. Answers go the other way, through
 * Main.Instance.SdkBroadcast.
 */
using Game;
using Game.Data;

namespace GameTests;

public sealed class HostTests
{
    /// <summary>Whether the record has the reward already decides which number is the one before it.</summary>
    [Theory]
    [InlineData(true, true, 900, 1000)]
    [InlineData(true, false, 1000, 1100)]
    [InlineData(false, true, 1000, 900)]
    public void The_statistics_hear_what_the_player_had_and_has(bool isGained, bool isApplied, long before, long after) =>
        HeadlessGame.RunAtLogin(_ =>
        {
            var host = new Listener();
            Main.Host = host;
            // The 1000 is what the record says now. A gain of 100 that it already holds began at
            // 900, one still to come ends at 1100; the loss starts from 1000 and ends at 900.
            LocalPlayerData.player = new() { Money = 1000 };
            // The null entry must be passed over without a request of its own.
            SDKMessager.ResourcesChange(isGained, isApplied, "test",
                [null, new() { m_Type = ItemType.DATA_JSON_TYPE_MONEY, m_Count = 100 }]);
            // Taken away before the assertion, so that a failure doesn't leave this host to the
            // next test.
            Main.Host = null;

            var told = Assert.Single(host.Heard)["eventParams"]!;
            Assert.Equal((before, after), ((long)told["RESOURCE_CHANGE_BEFORE_COUNT"]!, (long)told["RESOURCE_CHANGE_AFTER_COUNT"]!));
            return Task.CompletedTask;
        });

    [Fact]
    public void A_reward_that_the_statistics_cant_count_is_shown_all_the_same() => HeadlessGame.RunAtLogin(_ =>
    {
        // Passes when nothing is thrown: HeadlessGame.Run reports an exception from here as a
        // failure.
        SDKMessager.ResourcesChange(true, true, "test", null, "no reward");
        return Task.CompletedTask;
    });

    [Fact]
    public void An_answer_that_makes_no_sense_changes_nothing_and_the_next_one_counts() => HeadlessGame.RunAtLogin(_ =>
    {
        Config.IsAsked = false;
        // Broken JSON, no type, an unknown type, two that .NET's enum parsing could accept though
        // they aren't names, and a known type whose result isn't an object.
        string[] answers =
            ["{", "{}", """{"type":"Tea"}""", """{"type":"0"}""", """{"type":"Copy,Pay"}""", """{"type":"GetIdfaStatus","result":1}"""];
        foreach (var answer in answers)
            Main.Instance.SdkBroadcast(answer);
        Assert.Equal((false, false), (Config.IsAsked, SDKMessager.IsAction));
        // The host couldn't read a request: nothing has been bought.
        const string Unread = "解析Stage传入数据失败";
        SDKManager.Init();
        // The text is tried by both ways in, directly and through the broadcast; neither may open
        // the window.
        SDKManager.Instance!.OnSdkMessage(Unread);
        Main.Instance.SdkBroadcast(Unread);
        Assert.Null(Ginkgo.Scene.Current.Find("UIExplain(Clone)"));
        // Shows that the window does open for another text, so its absence before was no accident.
        Main.Instance.SdkBroadcast("ok");
        Assert.NotNull(Ginkgo.Scene.Current.Find("UIExplain(Clone)"));
        Main.Instance.SdkBroadcast("""{"type":"GetIdfaStatus","result":{"isAsked":1}}""");
        Assert.True(Config.IsAsked);
        return Task.CompletedTask;
    });

    /// <summary>A day is 24 hours there, which a clock doesn't have.</summary>
    [Fact]
    public void Whoever_leaves_is_called_back_after_hours_and_when_a_draw_is_free() => HeadlessGame.RunAtLogin(async hear =>
    {
        var host = new Listener();
        Main.Host = host;
        // Delays are counted from now, so a running clock would make the exact numbers below vary.
        // RunAtLogin puts the system's clock back.
        HeadlessGame.StopTime();
        SDKMessager.SetNotifyData();
        LocalPlayerData.player = new() { Id = "1" };
        await hear(new ActivityMessage.GetTwistedEggDataResp_10001
        {
            MsgTwistedEgg =
            {
                new ActivityMessage.MsgTwistedEgg { Id = 2, FreeCount = 0, FreeTimeInterval = 90_000 },
                new ActivityMessage.MsgTwistedEgg { Id = 3, FreeCount = 99, FreeCountCountdown = 5_000_000 },
            },
        });
        SDKMessager.SetNotifyData();
        // Two draws that become free together are worth one notice.
        await hear(new ActivityMessage.GetTwistedEggDataResp_10001
        {
            MsgTwistedEgg = { new ActivityMessage.MsgTwistedEgg { Id = 2 }, new ActivityMessage.MsgTwistedEgg { Id = 3 } },
        });
        Main.Host = null;

        // Other requests reach the host as well, and one without a type gives an empty string here
        // instead of failing.
        var reminders = host.Heard.Where(request => $"{request["type"]}" == "GameNotifi");
        int[] delays = [.. reminders.Select(request => (int)request["content"]!["delayTime"]!)];
        // In between, the hours at which dishes are served: how long until then depends on the time of day.
        Assert.Equal(DataManager.Instance.OnTimeRewardTable.Count, delays[3..^3].Length);
        // Hosts are told seconds: the first three are 8, 72 and 24 hours, while the eggs' 90,000
        // and 5,000,000 milliseconds become 90 and 5,000. The total has room for one set of these,
        // though SetNotifyData runs twice.
        Assert.Equal([28_800, 259_200, 86_400, 90, 5_000, 61], [.. delays[..3], .. delays[^3..]]);
    });

    [Fact]
    public void Whoever_wants_no_notices_gets_none_but_old_ones_still_go() => HeadlessGame.RunAtLogin(_ =>
    {
        var host = new Listener();
        Main.Host = host;
        LocalPlayerData.player = new() { Id = "2" };
        PlayerSwitch.Set(PlayerSwitch.Notices, isOn: false);
        // With notices switched off, only operate 2 gets through, and the exact text shows that it
        // carries nothing else.
        foreach (var operate in (int[])[0, 1, 2])
            SDKMessager.NotifiEvent(operate, SDKMessager.GetNoticeId());
        Main.Host = null;
        Assert.Equal("""{"type":"GameNotifi","operate":2}""", Assert.Single(host.Heard).ToString(Newtonsoft.Json.Formatting.None));
        return Task.CompletedTask;
    });

    [Fact]
    public void A_content_player_is_led_to_a_store_only_where_there_is_one() => HeadlessGame.RunAtLogin(_ =>
    {
        const int Games = 10;
        LocalPlayerData.player = new() { Id = "1" };
        RatingSystem.Instance.SetAppraise(0);
        // Ten games are enough to make the rating ready with the first host; the same ten must not
        // do so with the second. The reset in between keeps the first round from counting in the
        // second.
        foreach (var (host, hasStore) in new (IHost, bool)[] { (new Listener(), true), (new PracticeHost(), false) })
        {
            Main.Host = host;
            RatingSystem.Instance.ResetRatingSystem();
            for (var game = 0; game < Games; game++)
                RatingSystem.Instance.IncreaseAppraiseTimes();
            Assert.Equal(hasStore, RatingSystem.Instance.IsAppraiseReady);
        }
        Main.Host = null;
        return Task.CompletedTask;
    });
}
