using Game;

namespace GameTests;

public sealed class PlayerRecordTests
{
    [Fact]
    public void The_record_follows_the_server_field_by_field() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Name = "阿明", Money = 5, Concern = 3, UseHeadBoxId = 2, CreateRoleId = 9, UseEmoji = { 1, 2 } };
        RoleManager.myRoleList[9] = new() { UnlockEmoji = { 5 } };
        var told = new List<string>();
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
        Assert.Equal(
            new() { Name = "阿明", Money = 80, Concern = 3, UseHeadBoxId = 2, CreateRoleId = 9, UseEmoji = { 3 }, MsgRole = new() { Id = 9, UnlockEmoji = { 3, 5 } } },
            LocalPlayerData.player);
        Assert.Equal([5, 3], RoleManager.myRoleList[9].UnlockEmoji);
        await hear(new PlayerMessage.UpdateGameStarRatingResp_1017 { GameStarRating = "0" });
        await hear(new PlayerMessage.UpdatePlayerHeadBoxResp_1200 { HeadBoxId = 8 });
        Assert.Equal(8, LocalPlayerData.player.UseHeadBoxId);
        Assert.Equal(["102 was 5", "108 was a list", "99 was a list", "OnPlayerDataUp", "OnUpHeadBox"], told);

        await hear(new PlayerMessage.GetSpVipInfoResp_1572 { IsVip = 1, ReqType = 2 });
        Assert.True(PlayerManager.IsVipMember);
        LocalPlayerData.Reset();
        Assert.False(PlayerManager.IsVipMember);
        PlayerManager.OnFieldChanged -= OnField;
        PlayerManager.OnDataEvent -= OnEvent;
    });

    /// <summary>One for good, one of which nothing is known, and one whose time is over.</summary>
    [Fact]
    public void Only_a_lent_frame_whose_time_is_over_is_taken_off_and_the_server_hears_it() => HeadlessGame.RunAtLogin(async _ =>
    {
        var player = LocalPlayerData.player = new() { HeadBox = { new PlayerMessage.MsgHeadBox { HeadBoxId = 4, EndTime = -1 }, new PlayerMessage.MsgHeadBox { HeadBoxId = 5, EndTime = 1 } } };
        var left = new List<int>();
        var sent = await HeadlessGame.Sent(1200, () =>
        {
            foreach (var frame in (int[])[4, 7, 5])
            {
                player.UseHeadBoxId = frame;
                PlayerManager.TakeOffLapsedFrame();
                left.Add(player.UseHeadBoxId);
            }
            return Task.CompletedTask;
        });
        Assert.Equal([4, 7, 0], left);
        Assert.Single(sent);
    });
}
