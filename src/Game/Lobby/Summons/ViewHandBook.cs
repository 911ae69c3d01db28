using System.Text.Json;
using Game.Data;

namespace Game.Hall;

/// <summary>Lists what a machine holds, with the chance of each thing.</summary>
public sealed class ViewHandBook : IL_UIWindow
{
    public int niuDanId { get; set; } = 3;

    /// <summary>What a machine holds, cheap things first and fragments last. Entries without a record are left out.</summary>
    public static List<HandBookData> GetData(int machine)
    {
        using var pool = JsonDocument.Parse(DataManager.Instance.EggTable[machine].dropPools is { Length: > 0 } things ? things : "[]");
        return
        [
            .. pool.RootElement.EnumerateArray().Select(Read).OfType<HandBookData>()
                .OrderBy(entry => entry.Item.m_Type == ItemType.DATA_JSON_TYPE_ITEM).ThenBy(entry => entry.Item.m_Quality),
        ];
    }

    /// <summary>The chance that is told may be another one than that by which things are drawn.</summary>
    static HandBookData? Read(JsonElement entry)
    {
        var thing = Reward.ReadAll(entry)[0];
        return ItemKit.TranslateItemData(thing) is { } item ? new(item, entry.TryGetProperty("weight2", out var told) ? int.Parse($"{told}") : thing.Weight) : null;
    }

    /// <summary>The chance of a thing among all, in percent.</summary>
    public static string ChanceOf(HandBookData thing, IReadOnlyCollection<HandBookData> all) =>
        (100m * thing.Weight / Math.Max(1, all.Sum(other => other.Weight))).ToString("0.00") + "%";

    protected override void Started()
    {
        base.Started();
        var things = GetData(niuDanId);
        SceneObject.Find<UIScrollControl>("Scroll View")?.Open(things.Count, (index, cell) =>
        {
            ItemKit.SetItemPropData(cell.Find("Item")!, things[index].Item, showItemEffect: false);
            SetText(cell, "Name", things[index].Item.m_Name);
            SetPlainText(cell, "Chance", ChanceOf(things[index], things));
        });
    }
}
