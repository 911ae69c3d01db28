using Game.Data;
using Newtonsoft.Json.Linq;

namespace Game.Hall;

/// <summary>Things in the bag that turn goods into a cheaper variant, which no list shows by itself.</summary>
static class Coupons
{
    /// <summary>Which goods the player's coupons turn into which; the first coupon counts.</summary>
    public static IReadOnlyDictionary<int, int> DiscountGoods()
    {
        var variants = new Dictionary<int, int>();
        foreach (var (item, _) in ItemManager.GetAllItem())
        {
            if (DataManager.Instance.ItemTable.GetValueOrDefault(item) is not { funType: ItemFunction.Coupon, funScript: not "" } coupon)
                continue;
            foreach (var pair in Helper.ReadObject(coupon.funScript)?["ids"]?.OfType<JObject>() ?? [])
            {
                if (int.TryParse($"{pair["oldIds"]}", out var dear) && int.TryParse($"{pair["newIds"]}", out var cheaper))
                    variants.TryAdd(dear, cheaper);
            }
        }
        return variants;
    }
}
