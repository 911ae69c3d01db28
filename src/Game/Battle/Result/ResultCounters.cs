/*
 * Runs the figures of a finished game as nested iterators, frame by frame. Prepare puts up the
 * starting values; Run then counts the result, the balance and the trophies in turn, each phase
 * finishing before the next begins. The amounts come from the settlement line in outcome and reach
 * the display through the screen's setters or the panel. Prepare has to come first, and both need
 * the level and trophies from before the game, since the settlement line holds the new ones.
 */
using System.Collections;
using System.Numerics;

namespace Game.Fight;

/// <summary>
/// Lets the numbers of the result run one after the other: what was won, the player's gold, the trophies. Coins fly from
/// one to the next.
/// </summary>
/// <param name="balance">The player's gold or points after the game.</param>
sealed class ResultCounters(ViewResultNew screen, GameOutcome outcome, long balance)
{
    /// <summary>Steps that a number takes, and a bar.</summary>
    const int Number = 20, Bar = 30;

    /// <summary>
    /// Built once and shared by all results, so the trophy table has to be loaded before the first
    /// one.
    /// </summary>
    static readonly TrophyLadder ladder = new(DataManager.Instance.TrophyTable.Values);

    readonly SceneObject panel = screen.SceneObject.Find("Panel")!;

    MsgDataMessage.MsgJieSuanPlayerInfo Own => outcome.Own;

    /// <summary>Shows the numbers from which the counting starts.</summary>
    /// <param name="level">The cup level before the game.</param>
    public void Prepare(int level, long trophies)
    {
        screen.SetNumber(0);
        ShowLifeTree(0);
        // The balance is already the final one, so the net result is taken off to find the start:
        // 5000 after a net win of 1140 begins at 3860.
        screen.SetCupScore(balance - outcome.Net);
        ShowCup(level);
        ShowTrophies(level, trophies);
        var change = Own.MsgPlayerInfo.TotalTrophyNum - trophies;
        panel.SetActive("Growth/Cup/AddText", change != 0);
        screen.SetText("Panel/Growth/Cup/AddText", change > 0 ? $"<color=#FFFF00>+{change}</color>" : $"<color=#FF2B2B>{change}</color>");
    }

    public IEnumerator Run(int level, long trophies)
    {
        const int Opening = 16;
        yield return FrameSequence.Pause(Opening);
        yield return CountResult();
        yield return CountBalance();
        if (trophies != Own.MsgPlayerInfo.TotalTrophyNum)
            yield return CountTrophies(level, trophies);
        // Comes after all counting; a reward of 0 is shown as well.
        if (outcome.HostReward is { } reward)
            screen.ShowHostReward(reward);
    }

    /// <summary>
    /// Adds a growing share of the distance to the start, one value per frame, up or down. The cast
    /// cuts toward zero: from 100 to 50, a share of .25 shows 88. Double keeps large amounts exact
    /// where float would begin to round.
    /// </summary>
    static IEnumerator Count(long from, long to, int steps, Action<long> show)
    {
        foreach (var share in FrameSequence.Shares(steps))
        {
            show(from + (long)((to - from) * (double)share));
            yield return null;
        }
    }

    /// <summary>
    /// Follows the stages of the settlement: plain amount, amount after skills, life tree bonus,
    /// net after deductions. With 800, 1000, a bonus of 200 and a net of 1140 it runs 0, 800, 1000,
    /// 1200, 1140. A later stage that changes nothing is left out.
    /// </summary>
    IEnumerator CountResult()
    {
        const int First = 8;
        yield return Count(0, Own.OldLoseWin, First, screen.SetNumber);
        if (Own.LoseWin != Own.OldLoseWin)
            yield return Count(Own.OldLoseWin, Own.LoseWin, Number, screen.SetNumber);
        if (Own.LifeTreeMoney > 0)
            yield return CountLifeTree();
        if (Own.LoseWin + Own.LifeTreeMoney != outcome.Net)
            yield return Count(Own.LoseWin + Own.LifeTreeMoney, outcome.Net, Number, screen.SetNumber);
        screen.SetNumber(outcome.Net);
        Beat("Number/Text");
    }

    IEnumerator CountLifeTree()
    {
        const int Growing = 10, Waiting = 5, Adding = 15;
        yield return Count(0, Own.LifeTreeMoney, Growing, ShowLifeTree);
        CreateGlodEffect("LifeTree", "Number", count: 3);
        yield return FrameSequence.Pause(Waiting);
        // The bonus fades while the number takes it up.
        screen.SetCanvasAlpha(screen.SceneObject, "Panel/LifeTree", isShow: false, seconds: 1);
        yield return Count(Own.LoseWin, Own.LoseWin + Own.LifeTreeMoney, Adding, screen.SetNumber);
    }

    void ShowLifeTree(long bonus) => screen.SetText("Panel/LifeTree/Text", $"+{Tool.NumberToUint(bonus)}");

    IEnumerator CountBalance()
    {
        const int BeforeCoins = 2, Fall = 10;
        const long Ruin = 2000;
        // Whoever went out counts as a winner even without a gain; this check keeps coins from
        // flying to the balance then.
        if (Own.FinalLoseWin > 0)
        {
            yield return FrameSequence.Pause(BeforeCoins);
            CreateGlodEffect("Number", "Score", count: 5);
        }
        if (outcome.Net != 0)
        {
            yield return Count(balance - outcome.Net, balance, Number, screen.SetCupScore);
            Beat("Score/Text");
        }
        // The final balance decides, not the result: at 1999 the seal appears, at 2000 it doesn't.
        if (!outcome.CanRuin || balance >= Ruin)
            yield break;
        var seal = panel.Find("PoChan")!;
        seal.IsActive = true;
        seal.AddComponent<TransformScale>().DoScale(new(3), Vector3.One, Fall, 0, null, 0);
    }

    IEnumerator CountTrophies(int level, long trophies)
    {
        var after = Own.MsgPlayerInfo;
        foreach (var (now, from, to) in ladder.Way(level, trophies, after.TrophyLv, after.TotalTrophyNum))
        {
            // The first stretch is on the old level, so the cup changes only on later ones. The
            // way never turns back, so comparing with the old level gives its direction
            // throughout.
            if (now != level)
                ChangeCup(now, isBetter: now > level);
            yield return Count(from, to, Bar, count => ShowTrophies(now, count));
        }
    }

    /// <summary>
    /// With levels 20, 30 and 40 high, 35 trophies on level 2 fill half the bar between 20 and 50.
    /// The top level has no end to show, so its bar is full.
    /// </summary>
    void ShowTrophies(int level, long trophies)
    {
        panel.Find<Slider>("Growth/Cup/Slider")!.Value = ladder.Share(level, trophies);
        screen.SetText("Panel/Growth/Cup/Begin", ladder.IsTop(level) ? "" : $"{ladder.Begin(level)}");
        screen.SetText("Panel/Growth/Cup/Text",
            ladder.IsTop(level) ? $"{trophies}" : $"{trophies}<color=#808080> / {ladder.End(level)}</color>");
    }

    /// <summary>
    /// A level without a row in the table still gets its number, but the cup shown before stays.
    /// </summary>
    void ShowCup(int level)
    {
        screen.SetText("Panel/Growth/Cup/Title/Index", $"{level}");
        if (DataManager.Instance.trophyNumTable.FirstOrDefault(row => row.lv == level) is { } cup)
            TrophyCup.Show(panel.Find("Growth/Cup/CupKinra")!, cup);
    }

    void ChangeCup(int level, bool isBetter)
    {
        const float Shine = 1.5f;
        ShowCup(level);
        panel.Find("Growth/Cup/Title/Index")!.AddComponent<TransformScale>().DoScale(new(2), Vector3.One, Bar, 0, null, 0);
        // The number swells on the way down too; sound and light are for a rise.
        if (!isBetter)
            return;
        Globle.AudioManager.PlaySound("进度条升级");
        if (AssetManage.Instance.LoadSceneObject("UpGradeEffect", panel.Find("Growth/Cup/CupKinra")!.Transform) is { } light)
            UpdateTimer.Create(light, Shine, light.Destroy);
    }

    /// <summary>A number that has reached its end swells a little.</summary>
    void Beat(string number)
    {
        const float Swollen = 1.08f, Rise = .1f, Fall = .16f;
        var text = panel.Find(number)!.Transform;
        text.ScaleTo(Swollen, Rise).Eased(Easing.OutCubic).Then(text.ScaleTo(1, Fall).Eased(Easing.OutCubic));
    }

    /// <summary>Only winners see coins.</summary>
    void CreateGlodEffect(string from, string to, int count)
    {
        const int Flight = 20, Behind = 2;
        const float Apart = 10;
        if (!outcome.IsWinner)
            return;
        var (start, end) = (PlaceOf(from), PlaceOf(to));
        // Offset and delay grow with the index: the fifth coin starts 40 further along and 8 steps
        // late. The caller doesn't wait for the flight, so each coin destroys itself on arrival.
        for (var i = 0; i < count; i++)
        {
            if (AssetManage.Instance.LoadSceneObject("jinbi_biandong", panel.Transform) is not { } coin)
                continue;
            coin.Transform.LocalPosition = start + new Vector3(Apart * i, 0, 0);
            coin.AddComponent<TransformTranslation>().Translation(coin.Transform.LocalPosition, end, Flight, Behind * i, coin.Destroy);
        }
        Globle.AudioManager.PlaySound("ScoreLoop");

        // Coins are children of the panel, so world positions are converted into its space.
        Vector3 PlaceOf(string part) => panel.Transform.ToLocal(panel.Find(part)!.Transform.Position);
    }
}
