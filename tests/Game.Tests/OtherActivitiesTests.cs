using Game;
using Game.Data;
using Ginkgo;
using Google.Protobuf;

namespace GameTests;

/// <summary>Pages of activities beside another server: its states come late or end at any hour, and its tables have other rows.</summary>
public sealed class OtherActivitiesTests
{
    const long Second = 1000, Hour = 3600 * Second, Day = 24 * Hour;

    static long Now => ServerTimeManager.GetServerUnixTime();

    [Fact]
    public void A_page_shows_its_body_when_its_state_has_come() => HeadlessGame.RunAtLogin(async hear =>
    {
        foreach (var (kind, part, state) in new (ActivityType, string, IMessage)[]
        {
            (ActivityType.LeiJiChongZhi, "Detail", new ActivityMessage.ljczInfoResp_10810 { ActTypeId = 1 }),
            (ActivityType.LeiJiXiaoFei, "Gifts", new ActivityMessage.ljxfInfoResp_10808 { ActTypeId = 1 }),
            (ActivityType.Fukubukuro, "GiftBags", new ActivityMessage.redSignInGiftResp_10818 { ActTypeId = 1 }),
            (ActivityType.XiaoFeiHaoLi, "AwardRoot", new ActivityMessage.GetCumulativeConsumptionRewardResp_10701 { EndTime = Now + Day }),
        })
        {
            var page = await Open(kind);
            Assert.Equal((kind, 0), (kind, page.Find<CanvasGroup>(part)!.Alpha));
            await hear(state);
            Assert.Equal((kind, 1), (kind, page.Find<CanvasGroup>(part)!.Alpha));
        }
    });

    [Fact]
    public void Days_open_at_the_hour_of_the_first_and_the_page_says_when_all_are_over() => HeadlessGame.RunAtLogin(async hear =>
    {
        var page = await Open(ActivityType.QiRiRenWu);
        await hear(new ActivityMessage.qrrwResp_10811 { ActTypeId = 1, StartTime = Now - Day + Hour, EndTime = Now + Day });
        Assert.True(IsLocked());
        Assert.DoesNotContain("活動已結束", Time());
        await hear(new ActivityMessage.qrrwResp_10811 { ActTypeId = 1, StartTime = Now - Day + Second, EndTime = Now + 2 * Second });
        await HeadlessGame.Until(() => !IsLocked());
        await HeadlessGame.Until(() => Time().Contains("活動已結束"));
        // Without a time nobody knows which day it is.
        await hear(new ActivityMessage.qrrwResp_10811 { ActTypeId = 1, StartTime = Now });
        Assert.False(IsLocked());

        bool IsLocked() => page.Find("RLables/3/Locked")!.IsActive;

        string Time() => page.Find<Text>("Head/Time/Text")!.PlainContent;
    });

    static async Task<SceneObject> Open(ActivityType kind)
    {
        LocalPlayerData.player ??= new() { Lv = 5 };
        ViewGameActivitys.OpenAlone(kind);
        await Task.Yield();
        await Task.Yield();
        return Scene.Current.Find($"UIGameActivitys(Clone)/Pages/{ActivityKind.Of(kind)!.Page}_1")!;
    }
}
