/*
 * Claims two daily missions and opens the chest that their points unlock. It also holds Deeds,
 * through which other flows give a player progress without playing any games. Deeds works on the
 * server's hall, and the windows are then driven from the client.
 */
using Practice.Accounts;

namespace Flows;

/// <summary>A player who has played a little claims a mission, and opens the first chest of the day.</summary>
public sealed class Tasks : Flow
{
    const string Day = "UITaskSystem(Clone)/Pages/Day";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        await Deeds(player, (Deed.Games, 6), (Deed.Wins, 2), (Deed.SignIns, 1), (Deed.Gifts, 1));
        await player.Click("UIMainInterface(Clone)/BaseButton/BaseMenu");
        await player.Click("UILobbyMenu(Clone)/FunctionMenu/FeatureButton/Viewport/Content/Task");
        foreach (var mission in (int[])[2002, 2004])
        {
            // Each reward window is closed before the next claim, so the second click doesn't meet
            // the first one's window.
            await player.Click($"{Day}/List/Viewport/Content/{mission}/Get/Take");
            await player.Click("UIAddItem(Clone)/Panel/Close");
        }
        await player.Until(() => player.Read($"{Day}/Head/Vitality") == "20", "the points have come");
        await player.Click($"{Day}/Bar/Gift/1/Icon");
        // Escape closes the mission window while the chest's reward is still to be taken; the
        // reward must outlive it.
        await player.Press(new(Ginkgo.Key.Escape));
        await player.Click("UIAddItem(Clone)/Panel/Close");
        Expect(!player.Sees(Day) && !Game.Hall.MissionManager.HasChest,
            "the chest is open, and shows what was in it though its window has closed");
        await player.Wait(2);
    }

    /// <summary>Lets the player have done something today.</summary>
    public static Task Deeds(Player player, params (Deed Deed, int Amount)[] deeds)
    {
        // The id is the client's own, so the player has to be in the lobby before this is called.
        var id = Game.LocalPlayerData.id;
        return player.Server.Hall.Ask(() =>
        {
            // All pairs are noted in one Ask: (Games, 3) and (Wins, 1) make two notes, and the
            // returned task covers both.
            foreach (var (deed, amount) in deeds)
                player.Server.Hall.Deeds.Note(player.Server.Hall.Accounts.Find(id)!, deed, amount);
        });
    }
}
