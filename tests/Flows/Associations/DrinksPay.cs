using Game;

namespace Flows;

/// <summary>The player empties the jar of the tea counter: the window shows the gold that comes into the purse.</summary>
public sealed class DrinksPay : Drinks
{
    public override async Task Play(Player player)
    {
        await base.Play(player);
        var before = LocalPlayerData.money;
        await player.Click($"{Panel}/Panel2/GetBtn");
        await player.Until(() => player.Sees("UIAddItem(Clone)"), "the reward is shown");
        Expect(LocalPlayerData.money == before + Start.Gold, "its gold is paid");
        var shown = player.Read("UIAddItem(Clone)/Panel/Scroll View/Viewport/Content/Only(Clone)/num");
        Expect(shown == $"x{Tool.NumberToUint(Start.Gold)}", "and is what the window says");
        Expect(DrinkShopManager.goldShopResp_7018?.GoldNum == 0, "nothing is left in the jar");
    }
}
