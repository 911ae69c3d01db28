/*
 * Shows the cup's ranking, the player's own place, the last champion and the time left, and leads
 * the player to a table. Started takes one of two ways: with isnext set the window shrinks to
 * nothing and starts a game at once, otherwise it wires the buttons and asks for the ranking. The
 * way to a table is a chain of answers: OnClickStartWorldGame asks for a match, OnMatching keeps
 * the server's id and asks to enter, OnJoin stores the entry and turns to the fight scene. The
 * button and the click both go by IsOpen, which joins the timetable with the last state the server
 * sent.
 */
using Game.Data;
using Game.Fight;
using Protocol;
using static Game.Data.CupBoard;

namespace Game.Hall;

/// <summary>The gold cup of the day: who leads, where the player stands, how long it lasts, and the way to a table.</summary>
public sealed class ViewWorldGame : PopWindowBase
{
    const float Announcement = 2;

    IReadOnlyList<CompetitionMessage.MsgCompetitionRankingEntry> entries = [];
    /// <summary>
    /// True from an accepted press until the announcement ends, so that a second press in between
    /// does not start a second match.
    /// </summary>
    bool isStarting;

    /// <summary>What the server has said of the cup; none before.</summary>
    int state;

    /// <summary>Set by whoever comes out of a cup game: the next one begins at once, and nobody sees this window.</summary>
    public bool isnext { get; set; }

    protected override void Created()
    {
        base.Created();
        Receive<PlayerMessage.StartMatchingResp_1002>(OnMatching);
        Receive<GameEngineMessage.EngineIntoGameResp_100002>(OnJoin);
        Receive<CompetitionMessage.GetCompetitionRankingResp_5101>(OnGetCompetition, AskForCup, ChangesAfter);
        // Both rows stay hidden until an answer brings something to put in them.
        SetActive(SceneObject, "Panel/Rating/Self", false);
        SetActive(SceneObject, "Panel/Result/FirstPlayer", false);
    }

    protected override void Started()
    {
        // Whoever wants the direct start must set isnext before this runs, since the choice
        // between the two ways is made here.
        AutoPopWindow = !isnext;
        base.Started();
        if (isnext)
        {
            Transform.LocalScale = System.Numerics.Vector3.Zero;
            OnClickStartWorldGame();
            return;
        }
        RegistButtonAction("Panel/Award", () => ScreenManager.Instance.CreateMenu("UIWorldGameAward"));
        RegistButtonAction("Panel/Explain", () => ScreenManager.Instance.CreateMenu("UIWorldGameRule"));
        RegistButtonAction("Panel/GameStart", OnClickStartWorldGame);
        InitMatchState();
        AskForCup();
    }

    static void AskForCup() => NetControl.Request(new CompetitionMessage.GetCompetitionRankingReq_5101());

    /// <summary>
    /// Gives the server times, in milliseconds, at which this answer goes out of date. While
    /// results are counted that is a minute ahead, now + 60000; with a SurplusTime of 90000 it is
    /// now + 90000; with no cup or no time left the last entry is 0.
    /// </summary>
    static IEnumerable<long> ChangesAfter(CompetitionMessage.GetCompetitionRankingResp_5101 answer)
    {
        // Nobody tells how long the results are being counted.
        var left = answer.MsgCompetitionInfo is { State: Counting }
            ? TimeSpan.MillisecondsPerMinute
            : answer.MsgCompetitionInfo?.SurplusTime ?? 0;
        return [.. CupPeriod.Changes, left > 0 ? ServerTimeManager.GetServerUnixTime() + left : 0];
    }

    /// <summary>The server may close the cup while the table has hours for it.</summary>
    bool IsOpen => CupPeriod.IsRunning && state is not (Counting or NotBegun);

    /// <summary>Greys the button while nobody can play, and tells the next period.</summary>
    void InitMatchState()
    {
        var period = CupPeriod.Current;
        SceneObject.SetOpen("Panel/GameStart", IsOpen);
        // The label follows the state alone, while the button's look also depends on the
        // timetable.
        SetText("Panel/GameStart/Text", state switch { Counting => "結算中", NotBegun => "尚未開始", _ => "入場" });
        SetActive(SceneObject, "Panel/Time2", period != null);
        if (period != null)
            SetText("Panel/Time2", $@"{TextLanguage.Choose("今日场次", "今日場次")}　{period.Start:hh\:mm} - {period.End:hh\:mm}");
    }

    void OnClickStartWorldGame()
    {
        if (isStarting)
            return;
        // On the direct way state is still 0 here, because OnGetCompetition turns back before
        // storing it when isnext is set.
        if (!IsOpen)
        {
            PWTool.ShowTips("比賽籌備中，請耐心等待下一場比賽...");
            // Scaled to zero, the window offers nothing to press, so it has to close itself.
            if (isnext)
                Close();
            return;
        }

        isStarting = true;
        PWTool.ShowTips("即將進入牌桌", Announcement, () =>
        {
            isStarting = false;
            // The window may have gone during the announcement; then no match is asked for.
            if (IsDestroyed)
                return;
            FastGame.playType = PlayType.Cup;
            var request = new PlayerMessage.StartMatchingReq_1002 { PlayType = (int)PlayType.Cup };
            Pending.Send<PlayerMessage.StartMatchingResp_1002>(request, SceneObject.Find<Button>("Panel/GameStart")).Ended += end =>
            {
                // Without an answer a visible window stays for another try, but an invisible one
                // must not be left behind.
                if (end != PendingEnd.Answer && isnext && !IsDestroyed)
                    Close();
            };
            SDKMessager.GameEvent(SDKEventType.金杯賽);
        });
    }

    static void OnMatching(PlayerMessage.StartMatchingResp_1002 match)
    {
        // The id is stored before the request to enter goes out, so it is in place for whatever
        // follows.
        ProtobuffMerge.gameServerId = match.GsServerId;
        NetControl.Request(new GameEngineMessage.EngineIntoGameReq_100002(), FrameFormat.CardTable);
    }

    static void OnJoin(GameEngineMessage.EngineIntoGameResp_100002 entry)
    {
        LocalPlayerData.Set(LocalPlayerData.Entry, entry);
        FightNotify.isInGame = true;
        // At a table, its controller leads from the old game to the new one.
        if (SceneManage.Instance.nextScene != SceneManage.Fight)
            SceneManage.Instance.nextScene = SceneManage.Fight;
    }

    void OnGetCompetition(CompetitionMessage.GetCompetitionRankingResp_5101 answer)
    {
        // An answer without cup data leaves everything as it was drawn before.
        if (isnext || answer.MsgCompetitionInfo is not { } cup)
            return;
        ShowOwn(answer);
        // Replaced before the list opens, because ShowEntry looks up its row in entries by
        // position.
        entries = [.. cup.MsgCompetitionRankingEntry.Take(RowsShown)];
        SceneObject.Find<UIScrollControl>("Panel/Rating/List")!.Open(entries.Count, ShowEntry, isInit: false);
        ShowChampion(cup.LastMsgCompetitionRankingEntry);
        // Stored before InitMatchState, which reads it through IsOpen and for the label.
        state = cup.State;
        SetActive(SceneObject, "Panel/Result/Time", cup.State == Running);
        if (cup.State == Running)
        {
            // The server sends the time left; the countdown gets the moment of the end, counted on
            // the server's clock.
            Countdown.Start(SceneObject.Find("Panel/Result/Time")!, ServerTimeManager.GetServerUnixTime() + cup.SurplusTime,
                left => SetText("Panel/Result/Time/Value", Tool.TimeToString_Day(left)));
        }
        InitMatchState();
        Celebrate();
    }

    /// <summary>Greets the player with streamers, once a week.</summary>
    void Celebrate()
    {
        const string Week = "WorldCup";
        if (!ServerTimeManager.IsRefreshDay(Week))
            return;
        // Set as soon as the check has passed, or the next answer would play the greeting again.
        ServerTimeManager.SetRefreshDay(Week, DayOfWeek.Monday);
        SceneObject.Find<Animator>("Panel/Result/Cup")!.Play("start");
        SetActive(SceneObject, "Panel/Result/Cup/effect/caidai", true);
    }

    /// <summary>The own place counts from 0; below that there is none.</summary>
    void ShowOwn(CompetitionMessage.GetCompetitionRankingResp_5101 answer)
    {
        var (row, player) = (SceneObject.Find("Panel/Rating/Self")!, LocalPlayerData.player!);
        PlayerRow.Show(row, player.Id, player.Name, player.Ioc, player.MsgRole?.Id ?? 0, player.UseHeadBoxId);
        // Index 0 becomes place 1; an Index of -1 becomes 0, for which ShowPlace sets no cup.
        ShowPlace(row, answer.Index + 1);
        SetText(row, "Value", Tool.NumberToUint(answer.Var));
        row.IsActive = true;
    }

    void ShowEntry(int place, SceneObject row)
    {
        var entry = entries[place];
        PlayerRow.Show(row, entry.PlayerId, entry.PlayerName, entry.Ioc, entry.RoleId, entry.UseHeadBoxId);
        ShowPlace(row, place + 1);
        SetText(row, "Value", Tool.NumberToUint(entry.Var));
    }

    /// <summary>Here the first three get cups: gold, silver and bronze.</summary>
    static void ShowPlace(SceneObject row, int place)
    {
        PlayerRow.ShowPlace(row, place);
        // Place 1 gives cup-6, place 2 cup-4 and place 3 cup-2, the same pictures as in the list
        // of awards.
        if (place is >= 1 and <= 3)
            row.SetImage("Title/img", $"cups/cup-{8 - 2 * place}");
    }

    void ShowChampion(CompetitionMessage.MsgCompetitionRankingEntry? champion)
    {
        // Also hides a champion shown earlier when a later answer names none.
        SetActive(SceneObject, "Panel/Result/FirstPlayer", champion != null);
        if (champion != null)
        {
            PlayerRow.Show(SceneObject.Find("Panel/Result/FirstPlayer")!, champion.PlayerId, champion.PlayerName,
                champion.Ioc, champion.RoleId, champion.UseHeadBoxId);
        }
    }
}
