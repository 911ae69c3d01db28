/*
 * Opens the summon page by creating its menu directly, and lends Open and the paths to the flows
 * that draw.
 */
namespace Flows;

/// <summary>Opens the guest book on the roof terrace.</summary>
public class Summon : Flow
{
    protected const string Page = "UISummon(Clone)/Pages/YingLingZhaoHuan", Draws = $"{Page}/Panel/Draws";

    public override async Task Play(Player player)
    {
        await Open(player);
        await player.Wait(2);
    }

    protected static async Task Open(Player player)
    {
        await Household.Enter(player);
        Game.ScreenManager.Instance.CreateMenu(Game.UIPath.UI_Summon);
        // The panel alone isn't enough: the answer with the draw data must have come, too.
        await player.Until(() => player.Sees(Draws) && Game.Hall.EggManager.resp != null, "the guest book is there");
    }
}
