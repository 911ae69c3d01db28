/*
 * Checks that the red dot of an activity follows the latest messages, both on the tab or in the
 * festival and on the lantern. For each case one headless game hears a list with the activity, a
 * reply with nothing to take, a reply with something, and at last a list without the activity.
 * After each of the last three it asks for the dots again. The cases run one after another in the
 * same game, so each round has to end with the lantern dark for the next to start clean.
 */
using Game;
using Game.Data;
using Google.Protobuf;

namespace GameTests;

/// <summary>A dot leads to something: on the tab, in the festival, and on the lantern.</summary>
public sealed class ActivityDotTests
{
    /// <summary>
    /// Read once for the class; Days opens its activity an hour before this and closes it an hour
    /// after, so the tests run well within that time.
    /// </summary>
    static readonly long now = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();

    /// <summary>A state with nothing to take, the same with something, and on which tab the dot shows.</summary>
    static readonly (ActivityType Kind, int Instance, IMessage Nothing, IMessage Something)[] cases =
    [
        (ActivityType.LeiJiXiaoFei, 1, new ActivityMessage.ljxfInfoResp_10808 { ActTypeId = 1, CostSum = 800, GotIds = { 1 } }, new ActivityMessage.ljxfInfoResp_10808 { ActTypeId = 1, CostSum = 800 }),
        (ActivityType.LeiJiChongZhi, 1, new ActivityMessage.ljczInfoResp_10810 { ActTypeId = 1, GotIds = { 1 } }, new ActivityMessage.ljczInfoResp_10810 { ActTypeId = 1, CanGetIds = { 1 } }),
        (ActivityType.Fukubukuro, 1, new ActivityMessage.redSignInGiftResp_10818 { ActTypeId = 1 }, new ActivityMessage.redSignInGiftResp_10818 { ActTypeId = 1, CanGetIds = { 1 } }),
        (ActivityType.ChengZhangJiJin, 1, new ActivityMessage.czjjInfoResp_10809 { ActTypeId = 1, GotIds = { 1 } }, new ActivityMessage.czjjInfoResp_10809 { ActTypeId = 1 }),
        (ActivityType.QiRiRenWu, 1, Days(1, (621, 8, false)), Days(1, (611, 3, false))),
        (ActivityType.QiRiRenWu, 1, Days(1, (611, 3, true)), Days(1, (611, 3, true), points: 60)),
        (ActivityType.QiRiRenWu, 3, Days(3, (711, 2, false)), Days(3, (711, 3, false))),
        (ActivityType.ZhangJieHuoDong, 1, Chapter(gotAll: false), Chapter(gotAll: true)),
    ];

    [Fact]
    public void Dots_show_as_long_as_something_can_be_taken() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new()
        {
            Id = "G12345678",
            Lv = 5,
            MsgGoodsBuyLimit = { new PlayerMessage.MsgGoodsBuyLimit { GoodId = 712, BuyNum = 1 } },
        };
        // These two stay listed in every message, the last one too, so a dark lantern also shows
        // that they light nothing by themselves.
        var festival = new ActivityMessage.ActData { ActType = (int)ActivityType.XianDingFuLi, ActTypeId = 1 };
        var road = new ActivityMessage.ActData { ActType = (int)ActivityType.GiveActItem, ActTypeId = 1 };
        foreach (var (kind, instance, nothing, something) in cases)
        {
            var act = new ActivityMessage.ActData { ActType = (int)kind, ActTypeId = instance, LbId = 712 };
            await hear(new ActivityMessage.actResp_10000 { ActData = { act, festival, road } });
            await hear(nothing);
            // The kind stands on both sides only so that a failure names its case.
            Assert.Equal((kind, false, false), (kind, ShowsOnTab(), Mark.Shows("Activities")));
            await hear(something);
            Assert.Equal((kind, true, true), (kind, ShowsOnTab(), Mark.Shows("Activities")));
            // Whatever isn't listed has no tab, so that nothing leads there.
            await hear(new ActivityMessage.actResp_10000 { ActData = { festival, road } });
            Assert.Equal((kind, false), (kind, Mark.Shows("Activities")));

            // Instance 1 belongs on the tab. Any other has to show in the festival and not on the
            // tab: for instance 3 a dot in both places counts as false and fails the case.
            bool ShowsOnTab() => instance == 1
                ? ActivityKit.ActRedPointTracking(kind, instance)
                : ActivityKit.ActRedPointTrackingFestival(kind, instance) && !ActivityKit.ActRedPointTracking(kind, instance);
        }
    });

    /// <summary>
    /// Gives a single task. Two calls with the same taken task 611, one with 0 points and one with
    /// 60, differ in nothing but the points, so these alone have to light the dot.
    /// </summary>
    static ActivityMessage.qrrwResp_10811 Days(int instance, (int Id, int Number, bool IsTaken) task, int points = 0) => new()
    {
        ActTypeId = instance, StartTime = now - 3_600_000, EndTime = now + 3_600_000, CurActive = points,
        TaskPro = { new ActivityMessage.QrrwTaskPro { Id = task.Id, Num = task.Number, GotAward = task.IsTaken } },
    };

    /// <summary>All tasks of the first chapter, with the rewards of all or of all but one taken.</summary>
    static ActivityMessage.ChapterQrrwResp_10814 Chapter(bool gotAll) => new()
    {
        ActTypeId = 1, CurChapter = 1,
        TaskPro =
        {
            new[] { 811, 812, 813, 814, 815 }.Select(id =>
                new ActivityMessage.QrrwTaskPro { Id = id, GotAward = gotAll || id != 811 }),
        },
    };
}
