using Game.Fight;
using Google.Protobuf;
using Practice.CardTable;
using Practice.ComputerPlayers;

namespace Practice.Tests.CardTable;

/// <summary>A card room on a made-up clock, with people who follow their table by its messages alone.</summary>
sealed class Evening : ITableHost
{
    public const long StartMoney = 100_000;

    readonly Dictionary<string, Visitor> visitors = [];
    readonly Queue<(string PlayerId, IMessage Message)> underWay = [];
    readonly CardRoom room;

    public Evening(int seed = 1, TableSettings? settings = null)
    {
        var random = new Random(seed);
        Settings = settings ?? new();
        var regulars = RegularsBook.Of(["One", "Two", "Three", "Four"], random,
            regular => !AtHome.Contains(regular.Id),
            regular => !room!.IsBusy(regular.Id),
            regular => Ruined.Contains(regular.Id) ? 0 : StartMoney);
        room = new(Settings, regulars, this, random);
    }

    public TableSettings Settings { get; }

    /// <summary>Regulars who aren't in the house.</summary>
    public HashSet<string> AtHome { get; } = [];

    /// <summary>Regulars who have lost their gold.</summary>
    public HashSet<string> Ruined { get; } = [];

    public DateTimeOffset Now { get; private set; } = DateTimeOffset.UnixEpoch;
    public Dictionary<string, Guest> Accounts { get; } = [];

    /// <summary>Lets somebody come in who only looks round.</summary>
    public Visitor Admit(string id)
    {
        Accounts[id] = new(new() { PlayerId = id, PlayerName = id, Lv = 1, Money = StartMoney, MsgRoleInfo = new() { Id = 1 } });
        return visitors[id] = new(id, this);
    }

    /// <summary>Lets somebody come in, match and sit down.</summary>
    public Visitor Welcome(string id = "G1")
    {
        var visitor = Admit(id);
        Do(room => room.Match(id, PlayType.Gold, Now));
        Do(room => room.Enter(id, Now));
        Wait(TimeSpan.FromSeconds(2));
        return visitor;
    }

    /// <summary>Does something in the room, and hands on the messages that it sends.</summary>
    public void Do(Action<CardRoom> action)
    {
        action(room);
        while (underWay.TryDequeue(out var next))
            visitors[next.PlayerId].Hear(next.Message);
    }

    /// <summary>Goes on until something holds, or until nothing is left to happen.</summary>
    public void RunUntil(Func<bool> isDone)
    {
        for (var steps = 0; !isDone(); steps++)
        {
            Assert.True(steps < 10_000 && room.NextMoment is not null, "The evening has come to a standstill.");
            Continue();
        }
    }

    public void Wait(TimeSpan time)
    {
        var end = Now + time;
        while (room.NextMoment <= end)
            Continue();
        Now = end;
    }

    public Guest Find(string playerId) => Accounts[playerId];

    public void Send(string playerId, IMessage message) => underWay.Enqueue((playerId, message));

    public void Book(PlayedGame game)
    {
        foreach (var result in game.Results)
            Accounts[result.Guest.Id] = result.Guest;
    }

    void Continue()
    {
        Now = room.NextMoment!.Value;
        Do(room => room.Continue(Now));
    }
}
