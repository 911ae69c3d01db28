/*
 * Drives a running server through two logged-in clients and checks what profile requests leave
 * behind: names, pictures, frames, titles, trophy steps, codes, complaints and opinions.
 * InitializeAsync writes the account file and the tables into a temporary folder, and then Start
 * brings up the server and logs both clients in. A test sends its requests through client, looks
 * at the outcome through other, or reaches straight into the server's record with Change. Stop and
 * Start can be called again within a test, because what has to last lies in the folder.
 */
using Game.Data;
using Google.Protobuf;
using static Game.Data.Texts;

namespace Practice.Tests;

public sealed class ProfileTests : IAsyncLifetime
{
    readonly string folder = Directory.CreateTempSubdirectory("practice").FullName;
    PracticeServer server = null!;
    TestClient client = null!, other = null!;
    PlayerMessage.MsgPlayer player = null!, regular = null!;

    public async ValueTask InitializeAsync()
    {
        // The columns are name, role and gold. The 1000 of 陳伯 is the first term of the sum that
        // the test of steps and codes expects.
        File.WriteAllText($"{folder}/accounts.tsv", "陳伯\t1\t1000\n美姐\t2\t1000\n");
        // gaiMingKa holds the id of the ItemData row below, 10007, so the two must change
        // together.
        TableFile.Write(folder, new PlayerCommongData { gaiMingKa = 10007 });
        TableFile.Write(folder, new ItemData { id = 10007 });
        TableFile.Write(folder, new RobotNameData { name = "花布娟" });
        TableFile.Write(folder, new RoleData { id = 12, isValid = 1 });
        TableFile.Write<RoleFigureData>(folder);
        // Steps at 10, 20 and 40 let a test stand at 25 trophies, with two steps behind it and one
        // ahead. The rewards differ, so a step given twice or left out shows in the sum.
        TableFile.Write(folder,
            new RoleGloryData { honor = 10, rewardJson = """[{"type":1,"id":1,"num":30}]""" },
            new RoleGloryData { honor = 20, rewardJson = """[{"type":1,"id":1,"num":700}]""" },
            new RoleGloryData { honor = 40 });
        await Start();
    }

    public async ValueTask DisposeAsync()
    {
        // The server must have let go of its files before the folder is deleted.
        await Stop();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task Others_see_what_a_player_has_chosen_after_a_restart_too()
    {
        Assert.Equal([1, 5], player.HeadBox.Select(frame => frame.HeadBoxId));
        await client.Ask<PlayerMessage.UpdatePlayerNameResp_1006>(new PlayerMessage.UpdatePlayerNameReq_1006 { Name = "灣仔陳伯" });
        await client.Ask<PlayerMessage.ExchangeGameKeyResp_1031>(new PlayerMessage.ExchangeGameKeyReq_1031 { KeyNo = "new name" });
        await client.Ask<PlayerMessage.UpdatePlayerNameResp_1006>(new PlayerMessage.UpdatePlayerNameReq_1006 { Name = "上環陳伯" });
        await client.Ask<PlayerMessage.UpdatePlayerIocResp_1007>(new PlayerMessage.UpdatePlayerIocReq_1007 { Ioc = "1" });
        await client.Ask<PlayerMessage.UpdatePlayerHeadBoxResp_1200>(new PlayerMessage.UpdatePlayerHeadBoxReq_1200 { HeadBoxId = 5 });
        // A title that isn't granted must not replace the worn one: 2 gets the result 1, and
        // AssertSeen still expects title 1.
        Assert.Equal(0, await Wear(title: 1));
        Assert.Equal(1, await Wear(title: 2));
        await AssertSeen();
        await Stop();
        await Start();
        await AssertSeen();

        async Task<int> Wear(int title) =>
            (await client.Ask<PlayerMessage.WearTitleResp_8502>(new PlayerMessage.WearTitleReq_8502 { TitleTemplateId = title })).Result;

        // Reads the fields other and player when it is called, so after the restart it asks
        // through the new connection. The expected name is the second of the two that were given.
        async Task AssertSeen()
        {
            var seen = (await other.Ask<PlayerMessage.GetOhterPlayerInfoResp_1010>(
                new PlayerMessage.GetOhterPlayerInfoReq_1010 { PlayerId = player.Id })).MsgOhterPlayer;
            Assert.Equal(("上環陳伯", "1", 5, 1), (seen.Name, seen.Ioc, seen.UseHeadBoxId, seen.NewTitleId));
            // What no client reads stays with the server.
            Assert.Equal("", seen.Title);
        }
    }

    [Fact]
    public async Task Steps_and_codes_give_once_even_if_asked_twice_at_once()
    {
        await Change(record => record.TotalTrophyNum = 25);
        // Send does not wait for an answer, so the second request is on its way before the first
        // is known to have succeeded.
        await client.Send(new PlayerMessage.DrawPlayerGloryReq_1012 { GloryNum = 20 });
        Assert.Equal(AlreadyTaken, await client.Refusal(new PlayerMessage.DrawPlayerGloryReq_1012 { GloryNum = 20 }));
        // Trophies can be lost again, what they were worth can't.
        await Change(record => record.TotalTrophyNum = 0);
        // The step of 10 is still open with no trophies left, because the highest number reached
        // counts, and that stays 25.
        await client.Ask<PlayerMessage.DrawPlayerGloryResp_1012>(new PlayerMessage.DrawPlayerGloryReq_1012 { GloryNum = 10 });
        var road = await client.Ask<PlayerMessage.GetPlayerGloryResp_1011>(new PlayerMessage.GetPlayerGloryReq_1011());
        Assert.Equal((25, [20, 10]), (road.MaxGloryNum, road.GloryNum));

        // Spaces and case don't count in a code, so both spellings are one code and the second is
        // refused as used.
        await client.Send(new PlayerMessage.ExchangeGameKeyReq_1031 { KeyNo = " ginkgo 1224" });
        Assert.Equal(CodeUsed, await client.Refusal(new PlayerMessage.ExchangeGameKeyReq_1031 { KeyNo = "GINKGO1224" }));
        // 1000 were there at the start, the steps of 20 and 10 gave 700 and 30, and the code gave
        // 5000, together 6730. Anything given twice would make it more.
        await Change(record => Assert.Equal((1000 + 700 + 30 + 5000, 60), (record.Money, record.Jewel)));
    }

    [Fact]
    public async Task Refused_requests_change_nothing()
    {
        // A copy to be compared by value with the server's record once the nine refusals are over.
        var before = player.Clone();
        foreach (var (request, refusal) in new (IMessage, int)[]
        {
            (new PlayerMessage.DrawPlayerGloryReq_1012 { GloryNum = 20 }, NotReached),
            (new PlayerMessage.DrawPlayerGloryReq_1012 { GloryNum = 0 }, NotReached),
            (new PlayerMessage.ExchangeGameKeyReq_1031 { KeyNo = "GINKGO1225" }, CodeUnknown),
            (new PlayerMessage.UpdatePlayerHeadBoxReq_1200 { HeadBoxId = 18 }, NotOwned),
            (new PlayerMessage.UpdatePlayerNameReq_1006 { Name = "花布娟" }, NameTaken),
            (new PlayerMessage.ComplaintPlayerReq_1020 { ComplaintPlayerId = "G00000000" }, NoSuchPlayer),
            (new PlayerMessage.ComplaintPlayerReq_1020 { ComplaintPlayerId = player.Id }, Yourself),
            (new PlayerMessage.ComplaintPlayerReq_1020 { ComplaintPlayerId = regular.Id, Reason = new('長', 201) }, TextTooLong),
            (new PlayerMessage.FeedbackReq_1051 { Content = new('長', 101) }, TextTooLong),
        })
            Assert.Equal(refusal, await client.Refusal(request));
        await Change(record => Assert.Equal(before, record));
        // With an end time of 1 the frame has run out and no longer counts as owned, though it is
        // still in the list.
        await Change(record => record.HeadBox[0].EndTime = 1);
        Assert.Equal(NotOwned,
            await client.Refusal(new PlayerMessage.UpdatePlayerHeadBoxReq_1200 { HeadBoxId = before.HeadBox[0].HeadBoxId }));

        for (var opinion = 0; opinion < 5; opinion++)
            await client.Ask<PlayerMessage.FeedbackResp_1051>(new PlayerMessage.FeedbackReq_1051 { Content = "好茶" });
        Assert.Equal(WrittenEnough, await client.Refusal(new PlayerMessage.FeedbackReq_1051 { Content = "好茶" }));
    }

    /// <summary>
    /// Looks the record up at each call, since a restart makes a new server, and works inside
    /// Hall.Ask, so that it takes its turn in the hall. Tests use it both to change the record and
    /// to make assertions on it.
    /// </summary>
    Task Change(Action<PlayerMessage.MsgPlayer> change) => server.Hall.Ask(() => change(server.Hall.Accounts.Find(player.Id)!.Record));

    async Task Start()
    {
        server = await PracticeServer.Start(new()
        {
            DataFolder = folder, AccountFile = $"{folder}/accounts.tsv", AssetFolder = folder,
            ProgramVersion = "1", Clock = new SetClock(), Log = _ => { },
        });
        (client, other) = (await TestClient.Connect(server), await TestClient.Connect(server));
        (player, regular) = (await client.LogIn("陳伯"), await other.LogIn("美姐"));
    }

    /// <summary>
    /// The clients go before the server. The folder stays, so a following Start finds what was
    /// saved.
    /// </summary>
    async Task Stop()
    {
        await client.DisposeAsync();
        await other.DisposeAsync();
        await server.DisposeAsync();
    }
}
