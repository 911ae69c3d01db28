using Game;
using Game.Data;
using Ginkgo;

namespace Flows;

/// <summary>Begins at a moment when something is on: the flows' own day has neither season nor festival.</summary>
public abstract class EventFlow : Flow
{
    protected const string Guest = "銀杏茶客";

    /// <summary>A Monday in the festival, a little after red packets have begun to fall.</summary>
    protected static readonly DateTimeOffset festival = new(2027, 1, 18, 12, 1, 0, TimeSpan.Zero);

    protected static void SetClock(DateTimeOffset moment)
    {
        var clock = (SteppedClock)Application.Clock;
        clock.Advance(moment - clock.GetUtcNow());
    }

    protected static async Task EnterFestival(Player player, string account = Guest)
    {
        SetClock(festival);
        await player.EnterLobby(account);
    }

    /// <summary>Opens the page of an activity, as soon as it is listed.</summary>
    protected static async Task OpenPage(Player player, ActivityType type)
    {
        await player.Until(() => ActivityManager.Find(type) != null, "the activity is listed");
        ViewGameActivitys.OpenPage((int)type, null);
        await player.Wait(1);
    }

    /// <summary>Opens the rain and begins to catch.</summary>
    protected static async Task BeginRain(Player player)
    {
        const string Page = "UIRedPocket(Clone)/Panel", Start = $"{Page}/StartPanel/StartBtn";
        await player.Until(() => player.Read($"{Start}/LingQu/Msg/Value") == "1/1", "the rain can be played");
        // The window takes no press while it opens.
        while (!player.Sees($"{Page}/GamePanel"))
        {
            await player.Wait(1);
            await player.Click(Start);
            await player.Wait(.2f);
        }
    }

    /// <summary>Does something to the player on the server.</summary>
    protected static Task Do(Player player, Action<Practice.Hall.HallLoop, Practice.Accounts.Player> work)
    {
        var (hall, id) = (player.Server.Hall, LocalPlayerData.id);
        return hall.Ask(() => work(hall, hall.Accounts.Find(id)!));
    }
}
