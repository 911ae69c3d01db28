using Game;
using Game.Data;
using Newtonsoft.Json.Linq;

namespace Data.Tests;

/// <summary>What things would cost in jewels, by the prices of the house.</summary>
sealed class Worth
{
    const int House = 1, FewestJewels = 1;

    readonly DataManager data;
    readonly Dictionary<int, decimal> prices = [];

    public Worth(DataManager data)
    {
        this.data = data;
        foreach (var goods in data.ShopTable.Values.Where(goods => goods.shopId == House))
        {
            if (Reward.First(goods.commodity) is { Type: ItemType.DATA_JSON_TYPE_ITEM } thing)
                prices[thing.Id] = Of(goods.buyWay) / thing.Num;
        }
    }

    /// <summary>As players read it: two digits, then zeros.</summary>
    public static int Round(decimal worth) => (int)double.Parse($"{worth:G2}");

    public decimal Of(string things) => Reward.ReadAll(things).Sum(thing => thing.Num * thing.Type switch
    {
        ItemType.DATA_JSON_TYPE_JEWEL => 1,
        ItemType.DATA_JSON_TYPE_MONEY => 1m / data.PlayerCommonData.exchangeRate,
        _ => prices.TryGetValue(thing.Id, out var price) ? price : OfUse(ScriptOf(thing.Id)),
    });

    public decimal OfMoney(long cents) => cents * Of(data.GoodsTable[FewestJewels].commodity) / data.GoodsTable[FewestJewels].dcRmb;

    /// <summary>A box is worth what lies in it, and strong tea as much as weaker one that teaches the same.</summary>
    decimal OfUse(JObject script) => script["gift"] is { } gifts
        ? Of($"{gifts}")
        : Lesson(script) * prices.Where(sold => Lesson(ScriptOf(sold.Key)) > 0).Min(tea => tea.Value / Lesson(ScriptOf(tea.Key)));

    JObject ScriptOf(int thing) => data.ItemTable[thing].funScript is { Length: > 0 } script ? JObject.Parse(script) : [];

    static decimal Lesson(JObject script) => (decimal?)script["skillExp"] ?? 0;
}
