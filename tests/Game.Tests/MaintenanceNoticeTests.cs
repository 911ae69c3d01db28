/*
 * Checks the notice of a server stop: the address its state is asked from, the wording of the time
 * left, and the window itself. The window tests point Config.AssetBaseUrl at a local server or at
 * a port without one, then wait until the scene shows the expected pictures or words.
 */
using System.Numerics;
using System.Text;
using Game;
using Ginkgo;

namespace GameTests;

public sealed class MaintenanceNoticeTests
{
    /// <summary>
    /// Only a last part "res" is cut off, in capitals or not; a host that merely begins with these
    /// letters stays whole.
    /// </summary>
    [Theory]
    [InlineData("https://files.example.org/res/x", "https://files.example.org")]
    [InlineData("https://files.example.org/a/RES", "https://files.example.org/a")]
    [InlineData("http://resort.example.org/files", "http://resort.example.org/files")]
    public void The_state_lies_beside_the_files(string files, string root) =>
        Assert.Equal($"{root}/gm/gameState?type=1&gmUrl={root}", UIMaintainPopup.StateAddress(files));

    /// <summary>
    /// Leading units that are zero are left out, but not those after a larger one: 3605 seconds
    /// keep their 0分. A time that has passed reads 00:00:00.
    /// </summary>
    [Fact]
    public void What_is_left_is_told_without_empty_parts() =>
        Assert.Equal("1小時2分5秒 1小時0分5秒 1分5秒 5秒 00:00:00",
            string.Join(' ', new long[] { 3725, 3605, 65, 5, -3 }.Select(UIMaintainPopup.Remaining)));

    [Fact]
    public void A_picture_leads_to_its_page_even_if_only_that_has_an_address() => HeadlessGame.RunAtLogin(async _ =>
    {
        // The entries that begin with asterisks are expected to get one click handler each, the
        // plain picture none.
        const string Page = "******http://127.0.0.1:1/page", List = "UIMaintainPopup(Clone)/inner/Scroll View/Viewport/Content";
        var notice = $$"""{ "payload": { "images": ["{{Page}}", "{{Page}}", "http://127.0.0.1:1/a.png"] } }""";
        using var server = new FileServer(_ => new(Encoding.UTF8.GetBytes(notice)));
        Config.AssetBaseUrl = server.Address + "/res";
        UIMaintainPopup.MaintainShow();
        // Looks the list up anew on each call and counts active boxes only.
        SceneObject[] Boxes() =>
            [.. Scene.Current.Find(List)!.Transform.Children.ToArray().Select(box => box.SceneObject).Where(box => box.IsActive)];
        await HeadlessGame.Until(() => Boxes().Length == 3);
        Assert.Equal([1, 1, 0], Boxes().Select(box => box.GetComponent<Button>()!.OnClick.Count));
    });

    [Fact]
    public void Without_its_words_the_notice_shows_all_the_same_and_asks_for_them_the_next_time() => HeadlessGame.Run(async loop =>
    {
        await using var server = await HeadlessGame.Start(loop);
        await HeadlessGame.Until(() => Scene.Current.Find("UILogin(Clone)") != null && NetControl.IsConnect);
        Assert.Null(Notice());

        var files = Config.AssetBaseUrl;
        // Nothing is expected to answer here, so the words can't be fetched while the announcement
        // itself still arrives through the hall.
        Config.AssetBaseUrl = "http://127.0.0.1:1/res";
        Announce("first");
        // Waits for the notice to reach its place, not merely to exist.
        await HeadlessGame.Until(() => Notice()?.Transform.LocalPosition == Vector3.Zero);
        Assert.Equal("", Words("inner/TimeTxt"));

        Config.AssetBaseUrl = files;
        // The notice is still open from the first announcement; this one must make it ask for the
        // words again.
        Announce("茶樓正在換燈籠");
        await HeadlessGame.Until(() => Words("notice/content/Viewport/Content/Text") == "茶樓正在換燈籠");
        await HeadlessGame.Until(() => Words("inner/TimeTxt").StartsWith("剩餘時間：1小時"));

        // One minute more than an hour, so that the time left still begins with 1小時 when the words
        // have taken a while to arrive.
        void Announce(string words) => server.Hall.Post(() => server.Hall.Announce(new(DateTimeOffset.UtcNow.AddMinutes(61), words)));
        SceneObject? Notice() => Scene.Current.Find("UIMaintainPopup(Clone)");
        string Words(string path) => Notice()!.Find<Text>(path)!.PlainContent;
    });
}
