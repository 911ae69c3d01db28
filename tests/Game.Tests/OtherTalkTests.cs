using Game;

namespace GameTests;

/// <summary>Talk of another server: its histories begin anew, and its packets may be empty.</summary>
public sealed class OtherTalkTests
{
    /// <summary>A history takes the place of all words, and may hold none that were said alone.</summary>
    [Fact]
    public void An_open_talk_is_asked_for_again_with_each_history() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        ViewChat.OnClickPlayerToPrivateByFriendView("2", "陳伯", 1, isOnline: true, "", 0);
        await Task.Yield();
        await Task.Yield();
        for (var time = 0; time < 2; time++)
            Assert.Single(await HeadlessGame.Sent(4150, () => hear(new ChatMessage.GetHistoryChatContentsResp_4102())));
    });

    [Fact]
    public void An_empty_share_of_a_packet_shows_nothing() => HeadlessGame.RunAtLogin(async hear =>
    {
        foreach (var (id, isShown) in new[] { (0, false), (1, true) })
        {
            await hear(new ChatMessage.ReceiveGoodsChatContentResp_4103 { GoodsContent = { new CommonMessage.MsgDropInfo { Type = 1, Id = id, Num = id } } });
            Assert.Equal(isShown, ScreenManager.Instance.FindMenu<ViewAddItem>() != null);
        }
    });
}
