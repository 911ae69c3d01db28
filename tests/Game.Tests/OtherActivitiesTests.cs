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

    /// <summary>Numbers may count something else, or come later.</summary>
    [Fact]
    public void Missions_are_as_far_as_the_server_says() => HeadlessGame.RunAtLogin(async hear =>
    {
        var group = DataManager.Instance.MissionTable.Values.Where(row => row is { open: true, groupNum: > 0 }).GroupBy(row => row.groupNum).First().ToArray();
        await hear(new MissionMessage.GetMissionDataResp_5001
        {
            MsgGoldCupMission = new() { Mission = { Mission(group[0].id, 0, MissionManager.Finished), Mission(group[1].id, group[1].targetNum, MissionManager.Unfinished) } },
            MsgGrowMission = new() { CurMission = Mission(group[2].id, 0, MissionManager.Unfinished) },
        });
        var steps = (await Open(ActivityType.ActionFuliMulti)).Find("Panel/Pages/Steps")!;
        Assert.Equal(["領取", "未完成"], group.Take(2).Select(row => steps.Transform.FindDescendant($"{row.id}")!.SceneObject.Find("ClickButton")!.GetComponentBelow<Button>()!.SceneObject.Find<Text>("Text")!.PlainContent));

        ScreenManager.Instance.CreateMenu(UIPath.UI_GrowthTask);
        await hear(new MissionMessage.MissionDataUpdateResp_5002 { Mission = { Mission(group[2].id, 1, MissionManager.Unfinished) } });
        Assert.StartsWith("1/", Scene.Current.Find($"{UIPath.UI_GrowthTask}(Clone)")!.GetComponentBelow<GrowthTask>()!.SceneObject.Find<Text>("CurTask/Process/Number")!.PlainContent);

        static MissionMessage.MsgMission Mission(int id, int done, int status) => new() { TemplateId = id, NowNum = done, Status = status };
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
