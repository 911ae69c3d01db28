using Game;

namespace Flows;

/// <summary>The player tries something on, then a top, pays for that alone, and finds it in the wardrobe.</summary>
public sealed class ClothesShop : DressingRoom
{
    const string Top = "繡葉衫", Shop = "FabriShopPanel", Detail = $"{Sheet}/{Shop}/RightPanel/Detail";

    public override async Task Play(Player player)
    {
        await Enter(player, "ClothesShop");
        await player.Click($"{Sheet}/{Shop}/Lable/2");
        await player.Click(Card(Shop, 2));
        await player.Click($"{Sheet}/{Shop}/RightPanel/Mask");
        await player.Click($"{Sheet}/{Shop}/Lable/1");
        var (jewels, glamour) = (LocalPlayerData.player!.Jewel, LocalPlayerData.player.Glamour);
        await player.Click(await CardOf(player, Shop, Top));
        await player.Wait(1);
        await player.Click($"{Detail}/Buy");
        await player.Until(() => player.Sees($"{Detail}/HasItem"), "the top is the player's");
        Expect(LocalPlayerData.player is { } now && (now.Jewel, now.Glamour) == (jewels - 360, glamour + 250),
            "jewels have gone, and the heart has risen");

        await player.Click($"{Detail}/Close");
        Expect(!ViewFabriMain.Instance!.HasChanges, "trying on has changed nothing");
        await player.Click($"{Editor}/RightPanel/Menu/ClothesPress");
        await player.Click($"{Sheet}/FeaturesPanel/Lable/1");
        await CardOf(player, "FeaturesPanel", Top);
        await player.Click($"{Editor}/RightPanel/Menu/ClothesShop");
        await player.Wait(1);
    }
}
