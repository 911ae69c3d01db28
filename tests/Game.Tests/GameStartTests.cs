/*
 * Presses the lobby's start button for each row of a table and compares what follows. An outcome
 * is either a request, recognised by the number at the end of a log entry, or the text of a popup.
 * The test first sets up a player and the limits of one game, then runs all rows on the same lobby
 * and player, changing only gold and partner in between.
 */
using Game;
using Game.Fight;
using Ginkgo;
using static Game.Data.Gender;

namespace GameTests;

/// <summary>What the start button of the lobby leads to, by mode, gold and partner.</summary>
public sealed class GameStartTests
{
    /// <summary>
    /// The test's own words for the two requests; other outcomes are the popup's text, and an empty
    /// one means that neither was seen.
    /// </summary>
    const string Relief = "relief", Search = "search";

    /// <summary>Relief is for those with less than 2000.</summary>
    static readonly (string Mode, long Gold, string Partner, string Outcome)[] starts =
    [
        ("1_1_SingleMatchM", 1999, "", Relief),
        ("1_1_SingleMatchM", 2000, "", Search),
        ("1_1_SingleMatchM", 3000, "7", "您正在隊伍中！"),
        ("4_1_SingleMatchM", 3000, "", Search),
        ("20_2_SingleMatchM", 3000, "", "您未在隊伍中！"),
        ("2_1_SingleMatchM", 1999, "", Relief),
        ("2_1_SingleMatchM", 3000, "", ""),
        ("9_1_SingleMatchM", 0, "", ""),
        ("6_1_SingleMatchM", 3000, "", "金幣低於50000，等級低於5，暫無法進行遊戲！"),
        ("6_1_SingleMatchM", 50_000, "", "等級低於5，暫無法進行遊戲！"),
    ];

    [Fact]
    public void The_start_button_leads_to_a_table_or_says_what_is_missing() => HeadlessGame.RunAtLogin(async hear =>
    {
        // A line that opens only now would log the player out.
        await HeadlessGame.Until(() => NetControl.IsConnect);
        LocalPlayerData.player = new() { Lv = 1, MsgRole = new() { Id = Woman }, CreateRoleId = Woman };
        LocalPlayerData.isLogin = true;
        // GameEnd keeps the game open at whatever time the test runs. The player's level is 1, so
        // 3000 gold misses both minimums and 50,000 only that of the level.
        var hours = new PlayerMessage.MsgLimitGameData
        {
            PlayType = (int)PlayType.SuperFight,
            GameStar = 0,
            GameEnd = long.MaxValue,
            MoneyMin = 50_000,
            LevelMin = 5,
        };
        await hear(new PlayerMessage.GetLimitGameResp_1514 { GameData = { hours } });
        var lobby = ScreenManager.Instance.CreateMenu<ViewMainInterface>("UIMainInterface")!;
        var outcome = "";
        // Entries with other endings leave the outcome as it is.
        void Note(LogEntry entry) => outcome = entry.Message.EndsWith("1022") ? Relief : entry.Message.EndsWith("1002") ? Search : outcome;
        Log.Written += Note;
        foreach (var (mode, gold, partner, expected) in starts)
        {
            outcome = "";
            LocalPlayerData.player.Money = gold;
            LocalPlayerData.Set("Partner", partner);
            lobby.SelectGameMatch(mode);
            await Task.Yield();
            // Either popup may show the refusal. Its text is appended, so a request that is sent
            // in spite of a refusal fails the row.
            foreach (var words in (string[])["UIExplain(Clone)/BG/Text", "CW_Title_Content_Yes_Close(Clone)/Panel/Content"])
            {
                if (Scene.Current.Find(words) is not { } text)
                    continue;
                outcome += text.GetComponent<Text>()!.PlainContent;
                // The popup goes as a whole, from its root, or the next row would read its text
                // again.
                Scene.Current.Find(words.Split('/')[0])!.Destroy();
            }
            // Mode and gold stand on both sides only to name the row when it fails.
            Assert.Equal((mode, gold, expected), (mode, gold, outcome));
            await Task.Yield();
        }
        Log.Written -= Note;
    });
}
