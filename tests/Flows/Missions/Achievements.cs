/*
 * Plays deeds into the hall through Tasks.Deeds before the mission window is opened, so that step
 * 1001 can be claimed from its list. Closing the reward window comes before the check that 1002 is
 * listed and 1001 is gone.
 */
using Practice.Accounts;

namespace Flows;

/// <summary>A player claims a long mission; the next step of its road takes its place.</summary>
public sealed class Achievements : Flow
{
    const string Steps = "UITaskSystem(Clone)/Pages/Main/List/Viewport/Content";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        await Tasks.Deeds(player, (Deed.Games, 1), (Deed.Trophies, 100), (Deed.Draws, 3));
        Game.ScreenManager.Instance.CreateMenu(Game.UIPath.UI_TaskSystem);
        await player.Click("UITaskSystem(Clone)/PageButton/Main");
        await player.Click($"{Steps}/1001/Get/Take");
        await player.Click("UIAddItem(Clone)/Panel/Close");
        await player.Until(() => player.Sees($"{Steps}/1002") && !player.Sees($"{Steps}/1001"), "the next step is there");
        await player.Wait(2);
    }
}
