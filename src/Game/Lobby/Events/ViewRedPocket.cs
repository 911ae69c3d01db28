/*
 * Plays a catching game in three panels that follow each other: start, game and result. Redraw and
 * ShowWait fill the first from State, and OnStartGame goes on only if a play is left.
 * OnStartShowTimer counts down and then drops packets while isRaining holds; Catch adds to the
 * score, and CountSecond ends the rain when secondsLeft runs out. The score is sent once the
 * player is logged in. The reply opens the result panel, or a message closes the page when nothing
 * was won or no result came.
 */
using System.Collections;
using System.Numerics;
using Game.Data;

namespace Game.Hall;

/// <summary>Red packets rain for half a minute. What the player catches counts, and the house pays by the score.</summary>
public sealed class ViewRedPocket : ActivityBase, IWindow
{
    /// <summary>Packets of other values than ours look like the least one.</summary>
    const string Plain = "RedPocket1";

    /// <summary>Packets begin and end beyond the window, but for one that is higher than most: there they fade.</summary>
    const float Height = 500, Width = 1000, Fading = 60;

    /// <summary>
    /// Packets that have fallen or been caught wait here hidden; RedPacketFactory takes them before
    /// it clones the pattern.
    /// </summary>
    readonly Stack<SceneObject> spare = [];
    readonly RedPacketOdds odds = new(Settings.redBagRate);

    SceneObject startPanel = null!, gamePanel = null!, resultPanel = null!, pattern = null!;
    List<GameItemData> rewards = [];
    int score, secondsLeft = Settings.redBagConTime;
    /// <summary>
    /// True from the end of the countdown until the last second is counted; dropping, catching and
    /// counting all depend on it.
    /// </summary>
    bool isRaining;

    public override ActivityType ActType => ActivityType.RedPocket;

    static ActivityData Settings => DataManager.Instance.ActivityDataTable.Values.First();

    ActivityMessage.redBagInfoResp_10817? State => ActivityManager.GetRedBagData(RainRequest.Instance);

    public static void OpenPage() =>
        ScreenManager.Instance.CreateMenu<ViewRedPocket>(UIPath.UI_RedPocket)?.ActTypeId = RainRequest.Instance;

    /// <summary>Nobody leaves while packets fall; a result is taken on the way out.</summary>
    public void OnBackKey()
    {
        if (startPanel.IsActive)
            GoOut(null);
        else if (resultPanel.IsActive)
            TakeRewards();
    }

    protected override void Created()
    {
        base.Created();
        startPanel = SceneObject.Find("Panel/StartPanel")!;
        gamePanel = SceneObject.Find("Panel/GamePanel")!;
        resultPanel = SceneObject.Find("Panel/ResultPanel")!;
        pattern = gamePanel.Find("Item")!;
        pattern.IsActive = false;
        RegistButtonAction("Panel/StartPanel/StartBtn", OnStartGame);
        RegistButtonAction("Panel/ResultPanel/RedBag/GetBtn", TakeRewards);
        // Started puts on the music of the rain; this brings "main" back, whichever way the page
        // ends.
        AtEnd(() => Globle.AudioManager.PlayMusic("main"));
    }

    protected override void Started()
    {
        base.Started();
        Globle.AudioManager.PlayMusic("RedBag_bg");
        // Borrows the picture that the lobby figure's camera draws. White leaves it untinted;
        // without a figure the image stays as it is.
        if (UIRoot.Instance.LV1.SceneObject.GetComponentBelow<LobbyFigure>() is { } figure
            && SceneObject.Find<RawImage>("Panel/Room/Figure/RoleImage") is { } picture)
        {
            (picture.Texture, picture.Color) = (figure.m_ModelContainer.CameraTexture, Color.White);
        }
        Rows.Fill(startPanel.Find("Rates")!, odds.Shares, (packet, cell) =>
        {
            cell.SetImage("Icon", $"RedPocket{packet.Value}", neutral: Plain);
            cell.SetPlainText("Value", $"+{packet.Value}");
            cell.SetPlainText("Share", $"{packet.Share:0%}");
        });
        ShowSecondsLeft();
        Every(1, ShowWait, first: 0);
        if (State == null)
            NetControl.Request(new ActivityMessage.redBagInfoReq_10817 { ActTypeId = RainRequest.Instance });
    }

    protected override void Redraw()
    {
        // Without a State there are no plays, so the button rests until the server has told of
        // one.
        var plays = State?.Times ?? 0;
        startPanel.SetPlainText("StartBtn/LingQu/Msg/Value", $"{plays}/1");
        startPanel.Find<Button>("StartBtn")!.Interactable = plays > 0;
        ShowWait();
    }

    // ---- Before the rain

    void ShowWait()
    {
        var wait = (State?.NextTime ?? 0) - ServerTimeManager.GetServerUnixTime();
        startPanel.SetActive("ActivityTime", wait > 0);
        if (wait <= 0)
            return;
        // Rounded up to whole minutes: 60000 ms gives 1 and 60001 gives 2, so a wait that is not
        // over never reads as 0.
        var minutes = (wait + TimeSpan.MillisecondsPerMinute - 1) / TimeSpan.MillisecondsPerMinute;
        var text = Tool.GetFont("距離下一次紅包雨還有");
        // 125 minutes show as 2 hours and 5 minutes, 120 as hours alone and 45 as minutes alone.
        // With at least 1 minute left, one of the two parts is always there.
        if (minutes >= 60)
            text += $"{minutes / 60}{Tool.GetFont("小時")}";
        if (minutes % 60 > 0)
            text += $"{minutes % 60}{Tool.GetFont("分鐘")}";
        startPanel.SetPlainText("ActivityTime", text);
    }

    void OnStartGame()
    {
        if (State is not { Times: > 0 })
            return;
        (startPanel.IsActive, gamePanel.IsActive) = (false, true);
        StartILRoutine(OnStartShowTimer());
    }

    // ---- The rain

    IEnumerator OnStartShowTimer()
    {
        yield return Wait.Seconds(.5f);
        Globle.AudioManager.PlaySound("RedBag_count");
        var count = gamePanel.Find<Text>("TimeCounter")!;
        count.SceneObject.IsActive = true;
        // After the half second above, 3, 2 and 1 stand for a second each, so packets start about
        // 3.5 seconds after the press.
        for (var number = 3; number > 0; number--)
        {
            count.Content = $"{number}";
            count.Transform.ScaleTo(1.2f, .1f).Then(count.Transform.ScaleTo(.7f, .1f));
            yield return Wait.Seconds(1);
        }
        count.SceneObject.IsActive = false;
        // Must come before the loop, which would otherwise end at once, and before CountSecond,
        // which does nothing without it.
        isRaining = true;
        Every(1, CountSecond);
        while (isRaining)
        {
            RedPacketFactory();
            // The next packet follows after .1 to .5 seconds.
            yield return Wait.Seconds(.1f + .4f * Random.Shared.NextSingle());
        }
    }

    void RedPacketFactory()
    {
        var value = odds.Draw(Random.Shared.NextSingle());
        var packet = spare.TryPop(out var used) ? used : pattern.Clone(gamePanel.Find("BagRoot")!.Transform);
        var (falling, place) = (packet.Find<CanvasGroup>("Falling")!, packet.Transform);
        packet.Name = $"{value}";
        packet.IsActive = true;
        // A packet that was caught comes back with "Falling" hidden and "Value" shown, so both are
        // set again for each fall.
        falling.SceneObject.IsActive = true;
        packet.SetImage("Falling/Icon", $"RedPocket{value}", neutral: Plain);
        packet.SetActive("Value", false);
        packet.Find("Falling/Icon")!.Transform.LocalEulerAngles = new(0, 0, Random.Shared.Next(-60, 61));
        place.LocalPosition = new(Random.Shared.Next((int)-Width / 2, (int)Width / 2), Height, 0);
        // The fall from 500 to -500 takes 2 to 5 seconds, drawn for each packet.
        place.Change(Height, -Height, 2 + 3 * Random.Shared.NextSingle(), height =>
        {
            place.LocalPosition = place.LocalPosition with { Y = height };
            // Fades by the distance to either end: at 470 it is (500 - 470) / 60 = .5, between 440
            // and -440 it is full.
            falling.Alpha = Math.Clamp((Height - MathF.Abs(height)) / Fading, 0, 1);
        }).OnEnd(() => PutAside(packet));
        // Assigned, not added: a packet used again must drop the handler that holds its former
        // value.
        packet.Find<UITrigger>("Falling/Icon")!.onClickDown = _ => Catch(packet, value);
    }

    void Catch(SceneObject packet, int value)
    {
        // Once the rain has ended the score is on its way to the server and must not change.
        if (!isRaining)
            return;
        Globle.AudioManager.PlaySound("RedBag_click");
        // The fall sets the height at each step and would fight with the rise below.
        packet.StopTweens();
        // This also hides the icon that takes the press, so a packet can't be caught twice.
        packet.SetActive("Falling", false);
        packet.SetActive("Value", true);
        packet.SetPlainText("Value/Text", $"+{value}");
        packet.Transform.LocalMoveTo(packet.Transform.LocalPosition + new Vector3(0, 100, 0), 1).OnEnd(() => PutAside(packet));
        score += value;
        gamePanel.SetPlainText("Score/Value", $"{score}");
    }

    void PutAside(SceneObject packet)
    {
        packet.IsActive = false;
        spare.Push(packet);
    }

    void CountSecond()
    {
        // The timer goes on after the rain; without this check it would count below 0 and send the
        // score again.
        if (!isRaining)
            return;
        secondsLeft--;
        ShowSecondsLeft();
        if (secondsLeft > 0)
            return;
        isRaining = false;
        gamePanel.SetActive("BagRoot", false);
        StartILRoutine(SendWhenLoggedIn());
    }

    void ShowSecondsLeft() => gamePanel.SetPlainText("Time/Value", $"0:{secondsLeft}");

    // ---- What it has brought

    /// <summary>The server gives the rewards of a rain once, and tells them again to whoever asks again.</summary>
    void SendScore()
    {
        ActivityMessage.redBagInfoResp_10817? result = null;
        var request = new ActivityMessage.redBagInfoReq_10817
        {
            ReqType = RainRequest.Report,
            ActTypeId = RainRequest.Instance,
            Score = score,
        };
        Pending.Send<ActivityMessage.redBagInfoResp_10817>(request, reply =>
        {
            // The request for the plain state is answered by the same message type, so only a
            // reply to a report is taken as the result.
            if (reply.ReqType == RainRequest.Report)
                result = reply;
            return result != null;
        }).EvenIfLate().Ended += end =>
        {
            if (IsDestroyed)
                return;
            // A result counts however the waiting ended. Without one, a reconnect sends the same
            // score again after the login, and any other end tells the player and closes the page.
            if (result != null)
                ShowResult(result);
            else if (end == PendingEnd.Reconnect)
                StartILRoutine(SendWhenLoggedIn());
            else
                PWTool.ShowTips("提示", "線路太忙，這次的紅包沒有算上。", Alignment.MiddleCenter, Close, Close);
        };
    }

    IEnumerator SendWhenLoggedIn()
    {
        while (!LocalPlayerData.isLogin)
            yield return Wait.Seconds(.5f);
        SendScore();
    }

    void ShowResult(ActivityMessage.redBagInfoResp_10817 result)
    {
        // A score of 0 skips the result panel: the message can be left only by its button, which
        // closes the page.
        if (result.Score < 1)
        {
            PWTool.ShowTips("很遺憾，您未獲得獎勵！",
                Alignment.MiddleCenter, canClickBack: false, hideClose: true, new BtnInfo { tagStr = "確定", func = Close });
            return;
        }
        // OfType drops the items that could not be translated and came back as null.
        rewards = [.. result.Items.Select(item => ItemKit.TranslateItemData(item.Type, item.Id, item.Num, 0, 0)).OfType<GameItemData>()];
        (gamePanel.IsActive, resultPanel.IsActive) = (false, true);
        resultPanel.SetPlainText("RedBag/Num/Value", $"{result.Score}");
        var light = resultPanel.Find<SkeletonImage>("Effect")!;
        // The opening plays once, then the second animation goes on until the page is closed.
        light.Play("loop1", loops: false);
        light.Queue("loop2", loops: true);
    }

    void TakeRewards()
    {
        // The server has given the rewards by now; this only shows them, after the page has been
        // told to close.
        Close();
        PWTool.ShowAwards(rewards);
    }
}
