/*
 * Opens windows in a game without a screen and looks at their scene objects: lists that fill after
 * opening, the place where the collection opens, the times of past games and the stacking of
 * windows. Messages are played in through hear, and ScreenManager.Instance creates, finds and
 * counts the windows. Cells are found by their path in the scene, so a renamed object breaks a
 * test.
 */
using Game;
using Ginkgo;

namespace GameTests;

public sealed class WindowTests
{
    /// <summary>
    /// The lists are asked for with the login, and a quick player is there before them.
    /// With each new line they come again.
    /// </summary>
    [Fact]
    public void Bag_and_friends_show_what_comes_after_they_were_opened_and_keep_what_is_chosen() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        var bag = ScreenManager.Instance.CreateMenu<ViewBagSystem>(UIPath.UI_PackageSystem)!;
        var friends = ScreenManager.Instance.CreateMenu<ViewFriend>(UIPath.UI_FriendSystem)!;
        var things = new ItemMessage.GetItemBackpackResp_4401
        {
            MsgItemData = { new ItemMessage.MsgItemData { ItemId = 10405, ItemNum = 3 } },
        };
        await hear(things);
        await hear(new SkillMessage.GetSkillCardResp_2001
        {
            MsgSkillCard = { new SkillMessage.MsgSkillCard { Id = 1, TemplateId = 301, Lv = 1 } },
        });
        await hear(new FriendMessage.GetFriendsResp_4201
        {
            MsgFriendEntry = { new FriendMessage.MsgFriendEntry { FriendId = "2", FriendName = "阿明", Type = 1 } },
        });

        // card is taken before the list comes again and asked afterwards, so the choice has to
        // outlive the refresh on this very cell. Rows of friends are named after FriendId, here 2.
        var card = bag.SceneObject.Find("Panel/Scroll View/Viewport/Content/cell_2")!;
        card.GetComponent<Button>()!.OnClick.Invoke();
        await hear(things);
        Assert.True(card.Find("selected")!.IsActive);
        Assert.NotNull(friends.SceneObject.Find("Page/Friend/Players/Viewport/Content/2"));
    });

    [Fact]
    public void The_collection_opens_where_somebody_can_rise() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        var people = RoleKit.Everybody.ToList();
        // 99 pieces let the last of the people rise, so the window has to open at the far end of
        // the list.
        await hear(new ItemMessage.GetItemBackpackResp_4401
        {
            MsgItemData = { new ItemMessage.MsgItemData { ItemId = people[^1].suiPianItemId, ItemNum = 99 } },
        });
        var window = ScreenManager.Instance.CreateMenu<ViewTrophySystem>("UITrophySystem")!;
        await Task.Yield();
        await Task.Yield();
        // A cell that isn't there makes the whole expression null, and Assert.True fails on null
        // as it does on false.
        Assert.True(window.SceneObject.Find<UIScrollControl>("Panel/RoleScrollView")!.CellOf(people.Count - 1)?.Find("Mark")!.IsActive);
    });

    /// <summary>The clock was ahead when the last one was played.</summary>
    [Fact]
    public void Past_games_say_how_long_ago_they_were_or_when() => HeadlessGame.RunAtLogin(async hear =>
    {
        var now = ServerTimeManager.GetServerUnixTime();
        // Half an hour ago is told in minutes, 23.5 hours are cut to 23, and 25 are more than a
        // day and give a time with a colon. So does 8, which lies ahead.
        var hours = new[] { 8, -.5, -23.5, -25 };
        ViewPaiJuRecord.OpenPaiJuRecord(isFullScreen: true);
        await hear(new PlayerMessage.GetPaiJuLogResp_1401
        {
            MsgPaiJuData = { hours.Select(hour => new PlayerMessage.MsgPaiJuData { EndTime = now + (long)(hour * 3_600_000) }) },
        });
        var list = ScreenManager.Instance.FindMenu<ViewPaiJuRecord>()!.SceneObject.Find("Panel/List/Viewport/Content")!;
        var times = Enumerable.Range(1, 4).Select(cell => list.Find<Text>($"cell_{cell}/Time")!.PlainContent).ToArray();
        Assert.Equal(["30分鐘前", "23小時前"], times[1..3]);
        Assert.All([times[0], times[3]], time => Assert.Contains(':', time));
    });

    /// <summary>A and C cover what is below them, b and d are small.</summary>
    [Fact]
    public void A_covering_window_hides_those_below_it_and_has_the_dim_ground() => HeadlessGame.RunAtLogin(async _ =>
    {
        var windows = ScreenManager.Instance;
        var open = new Dictionary<string, PopWindowBase>();
        open["A"] = Cover();
        open["b"] = PWTool.ShowTips("small", Alignment.MiddleCenter);
        Assert.Equal("(A) b", Seen());
        open["C"] = Cover();
        open["d"] = PWTool.ShowTips("small", Alignment.MiddleCenter);
        Assert.Equal("(C) d", Seen());
        // b and d both come from ShowTips; the search finds the earlier one, although C hides it.
        Assert.Same(open["b"], windows.FindMenu<UIPopWindow_None>());

        open["C"].Close();
        // A and b come back when C is gone, and the ground moves down beneath A.
        Assert.Equal("(A) b d", Seen());
        Assert.Equal((true, false, 3), (windows.IsShow(open["b"]), windows.IsShow(open["C"]), windows.WindowsCount));
        open["A"].Close();
        await HeadlessGame.Until(() => !windows.UIBackGround.IsShown);
        Assert.Equal("b d", Seen());

        open["A"] = Cover();
        SceneManage.Instance.nextScene = SceneManage.Login;
        await HeadlessGame.Until(() => windows.WindowsCount == 0);
        Assert.Equal("", Seen());

        static PopWindowBase Cover() => ScreenManager.Instance.CreateMenu<UIPopWindow_AutoRunTips>("CW_AutoRun")!;

        // Names the living windows that aren't set aside, with brackets round the one directly
        // above the dim ground. The order is that of the dictionary, not of the stack: A keeps its
        // first place when it is set again.
        string Seen()
        {
            var ground = windows.UIBackGround.Transform;
            return string.Join(' ', open.Where(window => window.Value.IsAlive() && !window.Value.SceneObject.IsSetAside)
                .Select(window => IsOnGround(window.Value.Container.Transform) ? $"({window.Key})" : window.Key));

            bool IsOnGround(Transform window) =>
                ground.SceneObject.IsShown && ground.Parent == window.Parent && ground.SiblingIndex == window.SiblingIndex - 1;
        }
    });
}
