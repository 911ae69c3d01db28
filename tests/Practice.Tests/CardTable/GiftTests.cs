/*
 * Two players sit down at a private table on a PracticeServer, and one gives the other flowers.
 * Give only sends the request, and Gift reads on until the next broadcast of a gift, so a gift
 * that nobody should hear of shows up as a wrong answer to a later Gift. Each call of Start opens
 * a server on the same folder and the same clock. What a later server knows of bag and charm must
 * therefore come from the files.
 */
using Game.Data;
using Google.Protobuf;
using static Game.Data.Gender;
using static Game.Data.Texts;

namespace Practice.Tests.CardTable;

public class GiftTests
{
    const int Flower = 10911, Ticket = 10401;

    [Fact]
    public async Task Everybody_sees_a_gift_and_bag_and_charm_outlive_the_server()
    {
        var folder = Directory.CreateTempSubdirectory("practice").FullName;
        // The giver starts with two flowers and one ticket, the taker with an empty bag.
        File.WriteAllText($"{folder}/accounts.tsv", $"陳伯\t1\t9000\t{Flower}x2 {Ticket}\n阿明\t1\t9000\n");
        TableFile.Write(folder, new PlayerCommongData());
        // A flower is worth 5 charm, so the two flowers bring the taker to 10. The ticket has no
        // such script, and can't be given.
        TableFile.Write(folder, new ItemData { id = Flower, funScript = """{"charm":5}""" }, new ItemData { id = Ticket },
            new ItemData { id = 10301 }, new ItemData { id = 10324 }, new ItemData { id = 10501 }, new ItemData { id = 10912 });
        TableFile.Write(folder, new RoomRuleData { type = 1, endPoints = 100 });
        TableFile.Write(folder, new PlayerLvData { lv = 1, exp = 5 });
        TableFile.Write(folder, new TrophyData { lv = 1, num = 10 });
        TableFile.Write(folder, new RoleData { id = 11, isValid = 1, sex = Man });
        TableFile.Write<RoleFigureData>(folder);
        TableFile.Write(folder, new CompetitionData());
        TableFile.Write<LessonData>(folder);
        TableFile.Write(folder, new RoleFurnitureData { id = 102, isValid = 1, type = 1 });
        TableFile.Write(folder,
            new RobotNameData { name = "One" }, new RobotNameData { name = "Two" }, new RobotNameData { name = "Three" });
        // The clock stands still until the test moves it, so both servers before the jump live in
        // the same week.
        var clock = new SetClock(new(2027, 1, 20, 20, 0, 0, TimeSpan.Zero));
        await using (var server = await Start())
        {
            await using var first = await TestClient.Connect(server);
            await using var second = await TestClient.Connect(server);
            var (giver, taker) = ((await first.LogIn("陳伯")).Id, (await second.LogIn("阿明")).Id);
            await first.Send(new PlayerMessage.CreatePrivateRoomReq_1018());
            await first.Send(new GameEngineMessage.EngineIntoGameReq_100002());
            // The table tells its number on entering, and the second player can't join without it.
            var room = PlayerIntoRoomMessage.PlayerIntoRoomResp.Parser.ParseFrom(
                (await first.Next<GameEngineMessage.EngineIntoGameResp_100002>()).MsgDataPlayerIntoRoom).MyMsgPlayerInfo.RoomNo;
            await second.Send(new PlayerMessage.JoinPrivateRoomReq_1019 { RoomNo = room });
            await second.Ask<GameEngineMessage.EngineIntoGameResp_100002>(new GameEngineMessage.EngineIntoGameReq_100002());

            // Nobody hears of gifts to oneself, to people elsewhere, of several at once, or of things that are none.
            await Give(first, giver, Flower);
            await Give(first, "N10000000", Flower);
            await Give(first, taker, Flower, count: 2);
            await Give(first, taker, Ticket);
            // The charm goes from 5 to 10. If one of the four gifts above had counted, the first
            // broadcast would show it, or a flower would be missing for the second round.
            for (var charm = 5; charm <= 10; charm += 5)
            {
                await Give(first, taker, Flower);
                foreach (var client in new[] { first, second })
                    Assert.Equal((taker, giver, Flower, charm), await Gift(client));
            }
            // Both flowers are gone, so the third gift is refused, and only the giver hears of it.
            await Give(first, taker, Flower);
            Assert.Equal(ItemMissing, (await first.Next<ClientMessage.ErrorResp_2>()).Info.Id);
        }
        await using (var server = await Start())
        {
            await using var first = await TestClient.Connect(server);
            await using var second = await TestClient.Connect(server);
            await first.LogIn("陳伯");
            var record = await second.LogIn("阿明");
            // Two gifts of the same flower are one entry with the number 2.
            Assert.Equal((10, 10, 10, 2), (record.Charm, record.WeekCharm, record.Glamour, record.MsgGiftData.Single().ItemNum));
            var bag = await first.Ask<ItemMessage.GetItemBackpackResp_4401>(new ItemMessage.GetItemBackpackReq_4401());
            // The flowers are used up and no longer listed, which leaves the ticket that couldn't
            // be given.
            Assert.Equal(Ticket, bag.MsgItemData.Single().ItemId);
        }
        // A clock that was a week ahead comes back to the charm of this one.
        foreach (var (days, charm) in ((int, int)[])[(7, 0), (-7, 10)])
        {
            // The second step takes back the first, so the clock ends where it began. The charm of
            // that week must have outlived the server that ran a week ahead: 0 first, then 10
            // again, with 10 / 5 = 2 gifts.
            clock.Now += TimeSpan.FromDays(days);
            await using var server = await Start();
            await using var client = await TestClient.Connect(server);
            var record = await client.LogIn("阿明");
            Assert.Equal((charm, charm / 5), (record.WeekCharm, record.MsgWeekGiftData.Sum(gift => gift.ItemNum)));
        }
        Directory.Delete(folder, recursive: true);

        Task<PracticeServer> Start() => PracticeServer.Start(new()
        {
            DataFolder = folder, AccountFile = $"{folder}/accounts.tsv", AssetFolder = folder,
            ProgramVersion = "1", Clock = clock, Log = _ => { },
        });
    }

    /// <summary>
    /// Doesn't wait for any answer, since most of the gifts in the test get none. Command 9 says
    /// that the bytes hold a GiveGiftReq_9.
    /// </summary>
    static Task Give(TestClient client, string receiver, int item, int count = 1)
    {
        var gift = new PlayerOperateCommandMessage.GiveGiftReq_9 { PlayerId = receiver, ItemId = item, ItemNum = count };
        return client.Send(new GameEngineMessage.EngineRoomOperateReq_100004
        {
            Command = 9, MsgDataPlayerOperateCommand = gift.ToByteString(),
        });
    }

    /// <summary>
    /// Gives back receiver, giver, item and the receiver's charm after the gift. Other news of the
    /// table is skipped, and without a gift to come this would go on waiting.
    /// </summary>
    static async Task<(string, string, int, long)> Gift(TestClient client)
    {
        while (true)
        {
            var news = await client.Next<GameEngineMessage.EngineRoomBroadcastResp_100005>();
            if (news.Command != 19)
                continue;
            var gift = PlayerBroadMessage.GiveGiftBroadResp_19.Parser.ParseFrom(news.MsgDataBroadcast);
            return (gift.PlayerId, gift.GiverPlayerId, gift.ItemId, gift.Charm);
        }
    }
}
