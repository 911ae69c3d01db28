namespace Game.Fight;

/// <summary>What a script of the table does at which event of the game.</summary>
public sealed class TableEvents
{
    readonly Dictionary<GameEventType, Action<object?>> actions = [];

    public void Add(GameEventType type, Action<object?> action) => actions.Add(type, action);

    /// <summary>Adds what happens when another player has left the table. Whoever only looks away keeps their seat.</summary>
    public void AddLeaving(Action action) => Add(GameEventType.PlayerOutRoom, news =>
    {
        if (news is PlayerBroadMessage.BroadPlayerOutRoomResp_2 { Bor: true })
            action();
    });

    /// <summary>Listens for as long as the script lives.</summary>
    public void Follow(Component script)
    {
        var table = FightManager.Instance;
        table.OnGameEvent += Run;
        script.AtEnd(() => table.OnGameEvent -= Run);
    }

    void Run(GameEventType type, object? news) => actions.GetValueOrDefault(type)?.Invoke(news);
}
