/*
 * Draws the countdown of the current turn as shrinking rings and a number of seconds. Turn events
 * lead to SelectDeriction, which clears the old rings, picks those of the player on turn and fixes
 * the end time. EachFrame then redraws until the time is up and disables the component, which the
 * next turn enables again.
 */
using Game.Data;

namespace Game.Fight;

/// <summary>Shows whose turn it is, and how long it still lasts.</summary>
public sealed class ViewDirection : GameMonoBase
{
    const float LastSeconds = 5;

    static readonly Color calm = Color.Parse("#FFC45A"), urgent = Color.Parse("#DA462B");

    /// <summary>Rings that grow shorter: round the player's head or plate, on the own turn round the clock between the buttons.</summary>
    readonly List<Image> rings = [];
    Text ownTime = null!;
    DateTimeOffset turnEnd;
    float wholeTurn;
    int shownSeconds;

    static MsgDataMessage.MsgPaiJuInfo Game => FightManager.Instance.paiJuInfo!;

    /// <summary>By the clock, not by the frames: while the machine stutters these are shorter than the time that passes.</summary>
    float TimeLeft => MathF.Max(0, (float)(turnEnd - Application.Clock.GetUtcNow()).TotalSeconds);

    protected override void Started()
    {
        base.Started();
        ownTime = SceneObject.Find<Text>("Control/Time/Value")!;
        eventTable.Add(GameEventType.StartGame, _ => StopClocks());
        eventTable.Add(GameEventType.PlayInitAnimation, _ => SelectDeriction());
        eventTable.Add(GameEventType.RefreshHandMahjong, _ => SelectDeriction());
        eventTable.Add(GameEventType.OnMoPaiDaPai, _ => SelectDeriction());
        eventTable.Add(GameEventType.OnMoPaiDaPaiOther, _ => SelectDeriction());
        eventTable.Add(GameEventType.OnResult, _ => StopClocks());
        Enabled = false;
        // A game already running may have raised its turn event before these handlers were added.
        if (Game.State == GameState.Playing)
            SelectDeriction();
    }

    protected override void EachFrame()
    {
        Show();
        // Checked after drawing, so the last frame still shows empty rings and 0.
        Enabled = TimeLeft > 0;
    }

    void StopClocks()
    {
        // The list is the only record of the visible rings, so they are hidden before it is
        // cleared.
        rings.ForEach(ring => ring.SceneObject.IsActive = false);
        rings.Clear();
        Enabled = false;
    }

    void SelectDeriction()
    {
        StopClocks();
        var player = Game.NowDaPaiPlayerId;
        if (player == "")
            return;
        if (!FightManager.Instance.idAndIndex.TryGetValue(player, out var seat))
        {
            Log.Error($"{player} is on turn, but sits at no place of this table");
            return;
        }
        StartRing($"Player/{seat}/Head/Time");
        StartRing($"Player/{seat}/Plate/Clock/Time");
        if (player == LocalPlayerData.id)
            StartRing("Control/Time/Ring");
        turnEnd = Application.Clock.GetUtcNow().AddSeconds(FightManager.Instance.waitTime);
        // At least 1, so that a wait time of 0 causes no division by zero in Show.
        wholeTurn = Math.Max(1, FightManager.Instance.waitTime);
        (Enabled, shownSeconds) = (true, -1);
        Show();
    }

    void StartRing(string path)
    {
        var ring = SceneObject.Find<Image>(path)!;
        ring.SceneObject.IsActive = true;
        rings.Add(ring);
    }

    /// <summary>
    /// With a wait of 20 and 4.2 seconds left, the rings fill to .21, the text reads 5 and the
    /// colour is urgent. Rounding up keeps 0 for when the time is over.
    /// </summary>
    void Show()
    {
        var left = TimeLeft;
        var seconds = (int)MathF.Ceiling(left);
        foreach (var ring in rings)
            ring.FillAmount = left / wholeTurn;
        // Text and colour change only with the second; SelectDeriction sets shownSeconds to -1 so
        // that new rings get their colour at once.
        if (seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        ownTime.Content = $"{seconds}";
        foreach (var ring in rings)
            ring.OutlineColor = seconds <= LastSeconds ? urgent : calm;
    }
}
