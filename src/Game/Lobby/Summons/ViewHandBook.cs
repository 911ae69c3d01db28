using Game.Data;

namespace Game.Hall;

/// <summary>Lists what a machine holds, with the chance of each thing.</summary>
public sealed class ViewHandBook : IL_UIWindow
{
    public int niuDanId { get; set; } = 3;

    /// <summary>What a machine holds, cheap things first and fragments last. Entries without a record are left out.</summary>
    public static List<HandBookData> GetData(int machine) =>
    [
        .. Reward.ReadAll(DataManager.Instance.EggTable.GetValueOrDefault(machine)?.dropPools ?? "", asTold: true)
            .Select(entry => ItemKit.TranslateItemData(entry) is { } item ? new HandBookData(item, entry.Weight) : null)
            .OfType<HandBookData>()
            .OrderBy(entry => entry.Item.m_Type == ItemType.DATA_JSON_TYPE_ITEM).ThenBy(entry => entry.Item.m_Quality),
    ];

    /// <summary>The chance of a thing among all, in percent.</summary>
    public static string ChanceOf(HandBookData thing, IReadOnlyCollection<HandBookData> all) =>
        (100m * thing.Weight / Math.Max(1, all.Sum(other => other.Weight))).ToString("0.00") + "%";

    protected override void Started()
    {
        base.Started();
        var things = GetData(niuDanId);
        SceneObject.Find<UIScrollControl>("Scroll View")?.Open(things.Count, (index, cell) =>
        {
            var item = things[index].Item;
            ItemKit.SetItemPropData(cell.Find("Item")!, item, showItemEffect: false);
            SetButtonAction(cell, "Item", () => ViewItemData.ShowPropDetail(item, isShowUse: false));
            SetText(cell, "Name", item.m_Name);
            SetPlainText(cell, "Chance", ChanceOf(things[index], things));
        });
    }
}
