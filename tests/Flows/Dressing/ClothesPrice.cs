namespace Flows;

/// <summary>The player tries something on, and looks what it costs.</summary>
public sealed class ClothesPrice : DressingRoom
{
    public override async Task Play(Player player)
    {
        await Enter(player, "ClothesShop");
        await player.Click($"{Sheet}/FabriShopPanel/Lable/1");
        await player.Click(await CardOf(player, "FabriShopPanel", "繡葉衫"));
        await player.Wait(2);
    }
}
