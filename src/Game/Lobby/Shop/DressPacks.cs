using System.Numerics;
using Game.Data;

namespace Game.Hall;

/// <summary>
/// The packs of clothes that are on sale.
/// Whoever holds a coupon for one gets its cheaper variant, which no list shows by itself.
/// </summary>
static class DressPacks
{
    public static bool IsCheaper(TablesMessage.GameGoodsDataNew pack) => pack.IsShow == 0;

    /// <summary>All that the server has told for this page, wherever else it stands. Those that are sold out stand last.</summary>
    public static TablesMessage.GameGoodsDataNew[] Offered()
    {
        if (StoreManager.GetGameGoodsDataNewByType((int)MarketLableType.DressUp) is not { } page)
            return [];
        var variants = Coupons.DiscountGoods();
        return [.. page.Values
            .Where(pack => !PackPages.IsLimitToBuy(pack))
            .OrderBy(PackPages.IsSoldOut).ThenBy(pack => pack.Index)
            .Select(pack => variants.TryGetValue(pack.Id, out var variant)
                && page.TryGetValue(variant, out var cheaper) && IsCheaper(cheaper)
                    ? cheaper
                    : pack)];
    }

    public static IEnumerable<RoleClothingData> ClothesOf(TablesMessage.GameGoodsDataNew pack) =>
        PackPages.ContentsOf(pack.Commodity).OfType<GameItemData>()
            .Where(thing => thing.m_Type == ItemType.DATA_JSON_TYPE_CLOTHING)
            .Select(thing => DataManager.Instance.RoleClothesTable.GetValueOrDefault(thing.m_Id)).OfType<RoleClothingData>();

    /// <summary>Lays out a pack as it is worn: hair above, skirt below. What it shows is always what it holds, clothes or not.</summary>
    public static void LayOut(SceneObject picture, TablesMessage.GameGoodsDataNew pack)
    {
        const float Overlap = 1.3f, Small = .72f;
        (string Picture, bool IsSmall)[] pieces = [.. ClothesOf(pack).OrderBy(garment => garment.type)
            .Select(garment => (garment.emoji, garment.type is ClothType.Hair or ClothType.Decoration))];
        if (pieces.Length == 0)
            pieces = [.. PackPages.ContentsOf(pack.Commodity).OfType<GameItemData>().Select(thing => (thing.m_Icon, IsSmall: true))];
        var room = ((RectTransform)picture.Transform).Size;
        var side = MathF.Min(room.X, room.Y * Overlap / pieces.Length);
        var step = pieces.Length > 1 ? new Vector2(room.X - side, (room.Y - side) / (pieces.Length - 1)) : default;
        Rows.Fill(picture, pieces.Index(), (held, piece) =>
        {
            piece.SetImage("", held.Item.Picture, neutral: ImageName.parcel);
            var place = (RectTransform)piece.Transform;
            place.Resize(new(held.Item.IsSmall ? side * Small : side));
            place.AnchoredPosition = new((held.Index % 2 - .5f) * step.X, (room.Y - side) / 2 - held.Index * step.Y);
        });
    }
}
