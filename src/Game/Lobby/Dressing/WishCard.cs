using Game.Data;

namespace Game.Hall;

/// <summary>Shows garments with their prices on cards made from the template "WishCard".</summary>
static class WishCard
{
    public static void Show(SceneObject card, RoleClothingData row, bool isChosen)
    {
        ShowGoods(card, row);
        ClothCard.Mark(card, isChosen);
    }

    /// <summary>Fills a "Cell" and a "Price".</summary>
    /// <param name="isAlone">The player pays for this garment by itself: its price names the jewels that make up for missing gold.</param>
    public static void ShowGoods(SceneObject card, RoleClothingData row, bool isAlone = false)
    {
        ClothCard.ShowPicture(card, row);
        var price = card.Find<Price>("Price")!;
        if (isAlone)
            price.Show(row.Price, withJewels: true);
        else
            price.ShowWhole(row.Price);
    }
}
