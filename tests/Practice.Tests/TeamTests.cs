/*
 * Tests how two players form a team, from the invitation to the parting, and who can't be invited.
 * Two clients are logged in to one server, and the tests compare what each of them is told. Next
 * reads past other news, while Receive insists that the wanted message comes next, so the choice
 * between them decides whether a test also proves that nothing else was sent. Some tests form a
 * team directly on the hall's loop, where an invitation isn't their subject.
 */
using Game.Data;
using static Game.Data.Gender;
using static Game.Data.Texts;

namespace Practice.Tests;

public sealed class TeamTests : IAsyncLifetime
{
    readonly string folder = Directory.CreateTempSubdirectory("practice").FullName;
    readonly SteppedClock clock = new(new(2027, 1, 18, 20, 30, 0, TimeSpan.Zero));
    PracticeServer server = null!;
    TestClient leader = null!, guest = null!;
    string leaderId = "", guestId = "";

    public async ValueTask InitializeAsync()
    {
        TableFile.Write(folder, new PlayerCommongData { initMoney = 5000, concernSize = 9, blacklistSize = 9 });
        TableFile.Write(folder, new RoleData { id = 11, isValid = 1, sex = Man });
        TableFile.Write(folder, new RobotNameData { name = "One" });
        TableFile.Write<RoleFigureData>(folder);
        server = await PracticeServer.Start(new()
        {
            DataFolder = folder, AssetFolder = folder, ProgramVersion = "1", Clock = clock, Log = _ => { },
        });
        (leader, guest) = (await TestClient.Connect(server), await TestClient.Connect(server));
        (leaderId, guestId) = ((await leader.LogIn("阿明")).Id, (await guest.LogIn("小樂")).Id);
    }

    public async ValueTask DisposeAsync()
    {
        await leader.DisposeAsync();
        await guest.DisposeAsync();
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task Two_players_team_up_get_ready_and_part()
    {
        await leader.Send(new PlayerMessage.InviteFriendsMatchingReq_1013 { PlayerId = guestId });
        Assert.Equal(leaderId, (await guest.Next<PlayerMessage.BeInvitedMatchingResp_1014>()).PlayerId);
        // While the first question is open, a second one to the same player is refused.
        Assert.Equal(AskedAlready, await leader.Refusal(new PlayerMessage.InviteFriendsMatchingReq_1013 { PlayerId = guestId }));

        await guest.Send(new PlayerMessage.ReplyInviteMatchingReq_1015 { PlayerId = leaderId, ReplyResult = TeamMark.Yes });
        // Both sides get the same two messages. Next throws away what it passes over, so a reply
        // that came ahead of the update would be lost and the second read would run out of time.
        foreach (var client in new[] { leader, guest })
        {
            // The number of the team comes first.
            Assert.Equal([36], (await client.Next<PlayerMessage.PlayerDataUpdateResp_1001>()).Type);
            var reply = await client.Next<PlayerMessage.ReplyInviteMatchingResp_1015>();
            Assert.Equal((TeamMark.Yes, 20), (reply.ReplyResult, reply.PlayType));
        }

        await guest.Send(new PlayerMessage.ReadyPlayReq_1598 { ReqType = TeamMark.Ready });
        Assert.Equal(guestId, (await leader.Next<PlayerMessage.ReadyPlayResp_1598>()).ChangePlayerId);
        // The leader isn't in the list, since only the guest has said so.
        Assert.Equal([guestId], (await leader.Ask<PlayerMessage.InviteInfoResp_1590>(new PlayerMessage.InviteInfoReq_1590())).ReadyPlayer);

        // After a game everybody says anew that they want another.
        server.Hall.Post(() => server.Hall.Teams.NoteGame(server.Hall.Teams.Of(leaderId)!));
        // Both messages are read from the leader's line, one for each member of the team, and the
        // leader gets one although he had never said he was ready.
        foreach (var _ in new[] { leader, guest })
            Assert.Equal(TeamMark.NotReady, (await leader.Next<PlayerMessage.ReadyPlayResp_1598>()).ReqType);
        await guest.Send(new PlayerMessage.ReadyPlayReq_1598 { ReqType = TeamMark.Ready });
        Assert.Equal(TeamMark.Ready, (await leader.Next<PlayerMessage.ReadyPlayResp_1598>()).ReqType);

        // Whose line ends isn't ready any more, but stays in the team.
        await guest.DisposeAsync();
        // The order matters here too: the absence is announced first, and then that the guest is
        // no longer ready.
        Assert.Equal(TeamMark.Away, (await leader.Next<PlayerMessage.PlayOnlineResp_1599>()).ReqType);
        Assert.Equal(TeamMark.NotReady, (await leader.Next<PlayerMessage.ReadyPlayResp_1598>()).ReqType);
        guest = await TestClient.Connect(server);
        await guest.LogIn("小樂");
        Assert.Equal(TeamMark.There, (await leader.Next<PlayerMessage.PlayOnlineResp_1599>()).ReqType);

        // The guest doesn't lead, so this request must leave the team standing: the leader still
        // has to hear of the guest's own departure, which is sent right after it.
        await guest.Send(new PlayerMessage.KickOutInvitedReq_1592());
        await guest.Send(new PlayerMessage.QuitInviteReq_1591());
        Assert.Equal(guestId, (await leader.Next<PlayerMessage.QuitInviteResp_1591>()).PlayerId);
        // State 0 is what the leader is told once there is no team left.
        Assert.Equal(0, (await leader.Ask<PlayerMessage.InviteInfoResp_1590>(new PlayerMessage.InviteInfoReq_1590())).State);
    }

    /// <summary>The question stands on the screen until it is answered.</summary>
    [Fact]
    public async Task A_late_yes_counts_and_a_no_is_no_leave_to_ask_again_at_once()
    {
        await leader.Send(new PlayerMessage.InviteFriendsMatchingReq_1013 { PlayerId = guestId });
        await guest.Next<PlayerMessage.BeInvitedMatchingResp_1014>();
        // ReplyResult is left unset, and its default counts as a no.
        await guest.Send(new PlayerMessage.ReplyInviteMatchingReq_1015 { PlayerId = leaderId });
        await leader.Next<PlayerMessage.ReplyInviteMatchingResp_1015>();
        // The leader gets the same text as for an open question, although this one has been
        // answered.
        Assert.Equal(AskedAlready, await leader.Refusal(new PlayerMessage.InviteFriendsMatchingReq_1013 { PlayerId = guestId }));
        // The no has used the question up, so a yes after it finds nothing to accept.
        Assert.Equal(InvitationExpired, await guest.Refusal(
            new PlayerMessage.ReplyInviteMatchingReq_1015 { PlayerId = leaderId, ReplyResult = TeamMark.Yes }));

        // Two minutes are enough for the leader to be allowed to ask the same player again.
        clock.Now += TimeSpan.FromMinutes(2);
        await leader.Send(new PlayerMessage.InviteFriendsMatchingReq_1013 { PlayerId = guestId });
        await guest.Next<PlayerMessage.BeInvitedMatchingResp_1014>();
        // Far longer than the pause between two invitations, yet the open question still takes a
        // yes.
        clock.Now += TimeSpan.FromMinutes(20);
        await guest.Send(new PlayerMessage.ReplyInviteMatchingReq_1015 { PlayerId = leaderId, ReplyResult = TeamMark.Yes });
        Assert.Equal(TeamMark.Yes, (await leader.Next<PlayerMessage.ReplyInviteMatchingResp_1015>()).ReplyResult);
    }

    [Fact]
    public async Task Who_is_shut_out_sees_questions_leave_that_nobody_hears()
    {
        await guest.Ask<FriendMessage.AddBlacklistResp_4203>(new FriendMessage.AddBlacklistReq_4203 { FriendId = leaderId });
        // Ask fails on a refusal, so this shows that the leader gets the usual answer and can't
        // tell from it that he is shut out.
        await leader.Ask<PlayerMessage.InviteFriendsMatchingResp_1013>(
            new PlayerMessage.InviteFriendsMatchingReq_1013 { PlayerId = guestId });
        await leader.Ask<FriendMessage.AddConcernResp_4202>(new FriendMessage.AddConcernReq_4202 { FriendId = guestId });
        await guest.Send(new FriendMessage.GetFollowedFriendsReq_4207 { PageNo = 1, PageCount = 5 });
        // Neither the question nor a new number of followers comes before the answer.
        Assert.Empty((await guest.Receive<FriendMessage.GetFollowedFriendsResp_4207>()).MsgFriendEntry);

        await guest.Ask<FriendMessage.RemoveRelationResp_4204>(new FriendMessage.RemoveRelationReq_4204 { FriendId = leaderId });
        var followers = await guest.Ask<FriendMessage.GetFollowedFriendsResp_4207>(
            new FriendMessage.GetFollowedFriendsReq_4207 { PageNo = 1, PageCount = 5 });
        // The guest does nothing here but lift the ban, and the leader appears among the
        // followers. His request had been kept all along and was only hidden.
        Assert.Single(followers.MsgFriendEntry);
    }

    /// <summary>Nobody of them has refused.</summary>
    [Fact]
    public async Task Who_was_asked_says_nothing_once_the_leader_has_found_somebody()
    {
        // First throws if nobody is in, so the test needs an hour at which at least one regular
        // is. The search runs on the hall's loop, as it reads the hall's state.
        var regular = await server.Hall.Ask(() => server.Hall.Regulars.All.First(regular => server.Hall.Diary.IsIn(regular, clock.Now)).Id);
        await leader.Ask<PlayerMessage.InviteFriendsMatchingResp_1013>(
            new PlayerMessage.InviteFriendsMatchingReq_1013 { PlayerId = regular });
        // Joins the leader with the guest while the question to the regular is still open.
        await server.Hall.Ask(() => server.Hall.Teams.Form(leaderId, guestId));
        // The update about the new team has to be read off here, or the strict Receive below would
        // meet it first and fail.
        await leader.Next<PlayerMessage.PlayerDataUpdateResp_1001>();
        // Gives the regular time in which a reply could come. Receive then shows that none did,
        // because it would have arrived before the answer to InviteInfoReq.
        await clock.Pass(TimeSpan.FromSeconds(10), server.Hall);
        await leader.Send(new PlayerMessage.InviteInfoReq_1590());
        Assert.Equal(guestId, (await leader.Receive<PlayerMessage.InviteInfoResp_1590>()).BeInvitedPlayerId);
    }

    [Fact]
    public async Task Who_has_a_partner_has_no_time_for_others()
    {
        // The guest stands first and so leads this team, as the leader does in the test above.
        await server.Hall.Ask(() => server.Hall.Teams.Form(guestId, "R1"));
        // One team gives two texts: who asks a player with a partner learns that he invites
        // nobody, and who has a partner and asks others is told that he is seated already.
        Assert.Equal(InvitesNobody, await leader.Refusal(new PlayerMessage.InviteFriendsMatchingReq_1013 { PlayerId = guestId }));
        Assert.Equal(AlreadySeated, await guest.Refusal(new PlayerMessage.InviteFriendsMatchingReq_1013 { PlayerId = leaderId }));
    }

    [Fact]
    public async Task Who_refuses_all_invitations_finds_the_switch_as_it_was_left()
    {
        await guest.Send(new PlayerMessage.inviteForbidReq_1597 { InviteForbid = true });
        // The changed player data comes before the reply to the switch, and both must carry the
        // new value.
        Assert.True((await guest.Next<PlayerMessage.PlayerDataUpdateResp_1001>()).MsgPlayer.InviteForbid);
        Assert.True((await guest.Next<PlayerMessage.inviteForbidResp_1597>()).InviteForbid);
    }
}
