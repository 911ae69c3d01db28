namespace Game.Fight;

/// <summary>Shows whose turn it is, and how long it still lasts.</summary>
public sealed class ViewDirection : GameMonoBase
{
    const float LastSeconds = 5;
    const float Grace = 3;

    static readonly Color calm = Color.Parse("#FFC45A"), urgent = Color.Parse("#DA462B");

    /// <summary>The clocks that run: the ring round the player's head, and for the own turn the clock between the buttons.</summary>
    readonly List<(Image Ring, Text? Value)> clocks = [];
    float duration, wholeTurn;
    int shownSeconds;

    static MsgDataMessage.MsgPaiJuInfo Game => FightManager.Instance.paiJuInfo!;

    protected override void Started()
    {
        base.Started();
        eventTable.Add(GameEventType.StartGame, _ => StopClocks());
        eventTable.Add(GameEventType.PlayInitAnimation, _ => SelectDeriction());
        eventTable.Add(GameEventType.OnMoPaiDaPai, _ => SelectDeriction());
        eventTable.Add(GameEventType.OnMoPaiDaPaiOther, _ => SelectDeriction());
        eventTable.Add(GameEventType.OnResult, _ => StopClocks());
        Enabled = false;
        if (Game.State == TableFollower.Playing)
            SelectDeriction();
    }

    protected override void EachFrame()
    {
        duration = MathF.Max(0, duration - Scene.Current.Time.Delta);
        Show();
        Enabled = duration > 0;
    }

    void StopClocks()
    {
        foreach (var (ring, _) in clocks)
            ring.SceneObject.IsActive = false;
        clocks.Clear();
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
        StartClock($"Player/{seat}/Head/Time");
        StartClock($"Player/{seat}/Plate/Clock/Time");
        if (player == LocalPlayerData.id)
            StartClock("Control/Time");
        duration = FightManager.Instance.waitTime;
        wholeTurn = (Game.EndTimestamp - Game.StartTimestamp) / 1000f + Grace;
        (Enabled, shownSeconds) = (true, -1);
        Show();
    }

    void StartClock(string path)
    {
        if (SceneObject.Find(path) is not { } clock)
            return;
        clock.IsActive = true;
        clocks.Add((clock.GetComponentBelow<Image>()!, clock.GetComponentBelow<Text>()));
    }

    void Show()
    {
        var seconds = (int)MathF.Ceiling(duration);
        foreach (var (ring, value) in clocks)
        {
            ring.FillAmount = duration / wholeTurn;
            if (seconds == shownSeconds)
                continue;
            ring.OutlineColor = seconds <= LastSeconds ? urgent : calm;
            value?.Content = $"{seconds}";
        }
        shownSeconds = seconds;
    }
}
