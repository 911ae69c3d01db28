/*
 * Follows one purchase from trying on to the wardrobe, with a gown in the way. The account owns
 * and wears a gown, which must give way to the skirt and top being tried, and a second gown from
 * the shop must do the same. Only then is the top bought, so the price shows that nothing else
 * tried on was charged.
 */
using Game;
using Game.Data;
using Game.General;
using Practice.Accounts;

namespace Flows;

/// <summary>In a gown the player tries a skirt on, then a top, pays for that alone, and finds it in the wardrobe.</summary>
public sealed class ClothesShop : DressingRoom
{
    const int Gown = 2614;
    const string Top = "繡葉衫", Shop = "FabriShopPanel", Detail = $"{Sheet}/{Shop}/RightPanel/Detail";

    public override async Task Play(Player player)
    {
        await Enter(player, "ClothesShop",
            self => self.State<HeldRoles>().Find(role => role.Id == Gender.Woman)!.Clothes.Add(new(ClothType.Gown, Gown)));
        await player.Click($"{Sheet}/{Shop}/Lable/3");
        await player.Click(Card(Shop, 2));
        // Noted before the purchase: the top alone must take 360 jewels and add 250 glamour.
        var (jewels, glamour) = (LocalPlayerData.player!.Jewel, LocalPlayerData.player.Glamour);
        await TryTop();
        // Two things at once: the player's data still holds the gown, while the figure doesn't
        // show it.
        Expect(ViewFabriMain.Instance!.GetClothData(Gown) != null && !IsInGown(), "the own gown doesn't hide it");
        await Open(ClothType.Gown);
        await player.Click(Card(Shop, 1));
        await player.Until(IsInGown, "a gown is tried on over it");
        await TryTop();
        Expect(!IsInGown(), "one tap shows the top again");
        await player.Click($"{Detail}/Buy");
        await player.Until(() => player.Sees($"{Detail}/HasItem"), "the top is the player's");
        Expect(LocalPlayerData.player is { } now && (now.Jewel, now.Glamour) == (jewels - 360, glamour + 250),
            "jewels have gone, and the heart has risen");

        await player.Click($"{Detail}/Close");
        // Asked after the detail is closed, when the purchase is done and the skirt was only tried
        // on.
        Expect(!ViewFabriMain.Instance!.HasChanges, "trying on has changed nothing");
        await player.Click($"{Editor}/RightPanel/Menu/ClothesPress");
        await player.Click($"{Sheet}/FeaturesPanel/Lable/1");
        // Finding the card is what matters here, so it isn't pressed.
        await CardOf(player, "FeaturesPanel", Top);
        await player.Click($"{Editor}/RightPanel/Menu/ClothesShop");
        await player.Wait(1);

        // The number of a kind of clothes also serves as the number of its label in the shop.
        async Task Open(int kind)
        {
            await player.Click($"{Sheet}/{Shop}/RightPanel/Mask");
            await player.Click($"{Sheet}/{Shop}/Lable/{kind}");
        }

        // Looks the card up each time, as the list has been changed to gowns in between.
        async Task TryTop()
        {
            await Open(ClothType.Shirt);
            await player.Click(await CardOf(player, Shop, Top));
            await player.Wait(1);
        }

        // Asks the figure itself and not the player's data: a gown shows when something hangs in
        // the coat's place.
        static bool IsInGown() => ViewFabriMain.Instance!.m_ModelContainer.GetTarget(EquipType.Coat) != null;
    }
}
