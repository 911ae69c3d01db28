/*
 * Plays one day of a cup against a real server whose clock the test moves, then opens the server
 * again on the next day. Start builds each server on the same folder and clock, so accounts and
 * results pass from one to the next only through what was stored. Standing reads the player's
 * place and points over the line, while the letters are counted inside the hall. The order
 * matters: the first server must close after the cup's end but before the next day begins.
 */
using Game.Data;
using Practice.CardTable;
using Practice.Social;
using static Game.Data.Gender;

namespace Practice.Tests;

public class CupTests
{
    /// <summary>
    /// A cup is played from six to twenty.
    /// After the third game the player wants another one too late, then the server is closed until the next day.
    /// </summary>
    [Fact]
    public async Task The_prize_comes_once_even_if_the_server_was_closed_over_the_end()
    {
        var folder = Directory.CreateTempSubdirectory("practice").FullName;
        TableFile.Write(folder, new PlayerCommongData { initMoney = 5000 });
        TableFile.Write(folder, new RoomRuleData { type = 1, endPoints = 100 });
        TableFile.Write(folder, new PlayerLvData { lv = 1, exp = 1_000_000 });
        TableFile.Write(folder, new TrophyData { lv = 1, num = 10 });
        TableFile.Write(folder, new RoleData { id = 11, isValid = 1, sex = Man });
        TableFile.Write(folder, new RoleFurnitureData { id = 102, isValid = 1, type = 1 });
        TableFile.Write(folder,
            new RobotNameData { name = "One" }, new RobotNameData { name = "Two" }, new RobotNameData { name = "Three" });
        TableFile.Write(folder, new CompetitionData { gameTime = """[{"sTimeStr":"06:00","eTimeStr":"20:00"}]""" });
        // One row covers places 1 to 100, so whatever place the player reaches brings letter 1101.
        TableFile.Write(folder, new CompetitionAwardData { minIndex = 1, maxIndex = 100, mailId = 1101 });
        TableFile.Write(folder, new MailData { id = 1101, annexs = """[{"type":1,"id":1,"num":700}]""" });
        TableFile.Write<LessonData>(folder);
        TableFile.Write<RoleFigureData>(folder);
        var monday = new DateTimeOffset(2026, 3, 2, 7, 0, 0, TimeSpan.Zero);
        var clock = new SteppedClock(monday);

        await using (var server = await Start())
        await using (var client = await TestClient.Connect(server))
        {
            var id = (await client.LogIn("阿明")).Id;
            Assert.Equal((-1, 10_000), await Standing(client));
            await client.Send(new PlayerMessage.StartMatchingReq_1002 { PlayType = 2 });
            await client.Send(new GameEngineMessage.EngineIntoGameReq_100002());
            // Each press takes a second, however busy the machine is.
            while (clock.Now < monday.AddHours(12)
                && await server.Hall.Ask(() => !new CupStandings(server.Hall).On(monday).Any(entry => entry.Id == id && entry.Games == 3)))
            {
                await client.Send(new GameEngineMessage.EngineRoomOperateReq_100004 { Command = 1 });
                await Standing(client);
                await clock.Pass(TimeSpan.FromSeconds(1), server.Hall);
            }
            Assert.InRange((await Standing(client)).Place, 0, 3);
            clock.Now = monday.Date.AddHours(20);
            // This press comes at the end of the cup, so the server answers by sending the player
            // out instead of starting a fourth game.
            await client.Send(new GameEngineMessage.EngineRoomOperateReq_100004 { Command = 1 });
            await client.Next<GameEngineMessage.PlayerExitGameResp_100003>();
            await clock.Pass(TimeSpan.FromSeconds(1), server.Hall);
            Assert.False(await server.Hall.Ask(() => server.Hall.IsPlaying(id)));
        }
        // The first visit finds the letter that was due while the server was closed. The second
        // starts at the same hour again and must still count one letter, not two.
        for (var visit = 0; visit < 2; visit++)
        {
            clock.Now = monday.AddDays(1);
            await using var server = await Start();
            await using var client = await TestClient.Connect(server);
            var id = (await client.LogIn("阿明")).Id;
            Assert.Equal(1, await server.Hall.Ask(() =>
                server.Hall.Accounts.Find(id)!.State<MailBox>().Letters.Count(letter => letter.Row == 1101)));
            Assert.Equal((-1, 10_000), await Standing(client));
        }
        Directory.Delete(folder, recursive: true);

        Task<PracticeServer> Start() => PracticeServer.Start(new()
        {
            DataFolder = folder, AssetFolder = folder, ProgramVersion = "1", Log = _ => { }, Clock = clock,
        });
    }

    static async Task<(int Place, long Points)> Standing(TestClient client)
    {
        var answer = await client.Ask<CompetitionMessage.GetCompetitionRankingResp_5101>(
            new CompetitionMessage.GetCompetitionRankingReq_5101());
        return (answer.Index, answer.Var);
    }
}
