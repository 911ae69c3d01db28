/*
 * Enters the lobby with the practice host set, clicks the pedlar's button and waits until his
 * window offers something to get.
 */
using Game;

namespace Flows;

/// <summary>The pedlar, as the lobby's button opens him.</summary>
public class Pedlar : Flow
{
    protected const string Button = "UIMainInterface(Clone)/XurBtn", Window = "UILimitGiftBag(Clone)/BackGroud";

    public override async Task Play(Player player)
    {
        Main.Host = new PracticeHost();
        await player.EnterLobby("銀杏茶客");
        await player.Click(Button);
        await player.Until(() => player.Sees($"{Window}/Content/Get"), "the pedlar is here");
        await player.Wait(1);
    }
}
