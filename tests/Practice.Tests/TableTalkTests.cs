/*
 * Tests the chat at a card table against a real server that runs on a stepped clock.
 * InitializeAsync writes the game tables, and SitDown starts the server, logs in and enters a
 * game. The tests speak through Say and read through Hear, which lets game time pass and returns
 * the lines spoken, while refusals gather in a field beside them. How often the regulars speak is
 * left to chance, so the tests check ranges and not exact counts.
 */
using System.Text.RegularExpressions;
using Game.Data;
using static Game.Data.Texts;

namespace Practice.Tests;

/// <summary>What is said at a card table, by a player and by the regulars who sit there.</summary>
public sealed class TableTalkTests : IAsyncLifetime
{
    readonly string folder = Directory.CreateTempSubdirectory("practice").FullName;
    readonly SteppedClock clock = new(new(2026, 3, 3, 14, 30, 0, TimeSpan.Zero));
    /// <summary>
    /// Hear adds to this list and nothing empties it, so a test that compares the whole list must
    /// do so before it provokes further refusals.
    /// </summary>
    readonly List<int> refusals = [];
    PracticeServer server = null!;
    TestClient client = null!;
    string self = "";

    public async ValueTask InitializeAsync()
    {
        TableFile.WriteHouse(folder);
        TableFile.Write(folder, new RoomRuleData { type = 1, endPoints = 100 });
        TableFile.Write(folder, new PlayerLvData { lv = 1, exp = 1_000_000 });
        TableFile.Write(folder, new TrophyData { lv = 1, num = 10 });
        TableFile.Write(folder, new RoleFurnitureData { id = 102, isValid = 1, type = 1 });
        TableFile.Write<LessonData>(folder);
        await SitDown();
    }

    async Task SitDown()
    {
        server = await PracticeServer.Start(new()
        {
            DataFolder = folder, AssetFolder = folder, ProgramVersion = "1", Clock = clock, Log = _ => { }, Seed = 1,
        });
        client = await TestClient.Connect(server);
        self = (await client.LogIn("阿明")).Id;
        await client.Send(new PlayerMessage.StartMatchingReq_1002 { PlayType = 1 });
        await client.Send(new GameEngineMessage.EngineIntoGameReq_100002());
        // The result is dropped on purpose: whatever is said while the game begins must not be
        // counted by the first Hear of a test.
        await Hear(TimeSpan.FromSeconds(5));
    }

    public async ValueTask DisposeAsync()
    {
        await client.DisposeAsync();
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task Words_keep_their_pace_and_the_regulars_answer_feelings()
    {
        // Only the first line is heard. The second comes too soon after it, and the other three
        // are refused for what they contain, not for their pace: 61 characters, an emoji the
        // player doesn't own, and mere blanks.
        foreach (var words in new[] { "慢慢打", "第二句太快", new('長', 61), $"{ChatMark.Emoji}12", "  " })
            await Say(words);
        Assert.Equal([(self, "慢慢打")], await Hear(TimeSpan.FromSeconds(3)));
        Assert.Equal([TooFast, TextTooLong, NotOwned, TextNotAllowed], refusals);

        var answers = 0;
        for (var round = 0; round < 12; round++)
        {
            // Six feelings are sent without the clock moving, and five come back. The ten seconds
            // that Hear lets pass are enough for the next round to get five again.
            for (var i = 0; i < 6; i++)
                await Say($"{ChatMark.Emoji}1");
            var heard = await Hear(TimeSpan.FromSeconds(10));
            Assert.Equal(5, heard.Count(line => line == (self, $"{ChatMark.Emoji}1")));
            answers += heard.Count(line => line.Speaker != self);
        }
        // Twelve rounds of five make 60 feelings heard, so the regulars answer between a sixth and
        // a half of them.
        Assert.InRange(answers, 10, 30);
    }

    [Fact]
    public async Task On_some_evenings_the_first_feeling_is_answered_and_on_others_not()
    {
        var answers = 0;
        for (var evening = 1; evening <= 20; evening++)
        {
            // The server must be closed before the day changes, because SitDown starts a new one
            // on the same folder and replaces both fields.
            await client.DisposeAsync();
            await server.DisposeAsync();
            clock.Now = clock.Now.AddDays(1);
            await SitDown();
            await Say($"{ChatMark.Emoji}1");
            answers += (await Hear(TimeSpan.FromSeconds(5))).Count(line => line.Speaker != self);
        }
        // Seed is 1 at every start, so the evenings must differ by something else, such as the
        // date. If each evening brought the same number of answers, the sum would be 0 or at least
        // 20, and both lie outside the range.
        Assert.InRange(answers, 2, 14);
    }

    /// <summary>The server plays for the player, who only listens.</summary>
    [Fact]
    public async Task The_regulars_have_a_word_for_great_groups_now_and_then()
    {
        var said = new List<(string Speaker, string Words)>();
        for (var game = 0; game < 12; game++)
        {
            await client.Send(new GameEngineMessage.EngineRoomOperateReq_100004 { Command = 1 });
            for (var part = 0; part < 30; part++)
            {
                // Thirty parts of 18 seconds give nine minutes to a game. Short parts let the next
                // line check that no more than two remarks fall close together.
                var heard = await Hear(TimeSpan.FromSeconds(18));
                Assert.InRange(heard.Count, 0, 2);
                Assert.All(heard, line => Assert.Matches($"^{Regex.Escape(ChatMark.Phrase)}1[24]$", line.Words));
                said.AddRange(heard);
            }
        }
        Assert.InRange(said.Count, 6, 40);
        // Pairs each remark with the one after it, across games too. The same words may follow at
        // once only from another speaker.
        Assert.All(said.Zip(said.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
    }

    Task Say(string words)
    {
        // The chat line is serialized first and then travels as bytes inside the table's general
        // request, where Command tells how to read them.
        var line = new PlayerOperateCommandMessage.ChatReq_6 { Content = words };
        return client.Send(new GameEngineMessage.EngineRoomOperateReq_100004
        {
            Command = 6, MsgDataPlayerOperateCommand = Google.Protobuf.MessageExtensions.ToByteString(line),
        });
    }

    /// <summary>Lets time pass, and tells what has been said at the table since the last time.</summary>
    async Task<List<(string Speaker, string Words)>> Hear(TimeSpan time)
    {
        // The first three are numbers of messages, but Chat is the Command inside a TableNews
        // message, so it is compared only after that message has been parsed.
        const int Refusal = 2, Friends = 4201, TableNews = 100005, Chat = 12;
        var lines = new List<(string, string)>();
        // This first question collects what was sent before the clock moves, such as the player's
        // own words. The second collects what the passing time brought, and both add to the same
        // list.
        await Ask();
        await clock.Pass(time, server.Hall);
        await Ask();
        return lines;

        // The answer to a question comes after all that was under way.
        async Task Ask()
        {
            await client.Send(new FriendMessage.GetFriendsReq_4201());
            // The loop ends at the answer to the question, or when Receive gives null because the
            // server has hung up.
            while (await client.Receive() is var (id, payload) && id != Friends)
            {
                if (id == TableNews && GameEngineMessage.EngineRoomBroadcastResp_100005.Parser.ParseFrom(payload) is { Command: Chat } news
                    && PlayerBroadMessage.ChatBroadResp_12.Parser.ParseFrom(news.MsgDataBroadcast) is { } line)
                {
                    lines.Add((line.PlayerId, line.Content));
                }
                else if (id == Refusal)
                {
                    refusals.Add(ClientMessage.ErrorResp_2.Parser.ParseFrom(payload).Info.Id);
                }
            }
        }
    }
}
