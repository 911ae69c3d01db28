using Game.Data;

namespace Game.Hall;

/// <summary>Asks which egg of the bag goes into a nest. A tap lays it there.</summary>
public sealed class ViewEggSelectPanel : PopWindowBase
{
    public override bool NeedEffectBG => false;

    /// <param name="choose">Gets the egg's item.</param>
    public void UpdateView(Action<int> choose)
    {
        var pattern = SceneObject.Find("Panel/Scroll/Viewport/Content/Item")!;
        foreach (var egg in DataManager.Instance.PetQualityTable.Values.Select(row => Reward.First(row.item)).DistinctBy(egg => egg.Id))
        {
            var count = ItemManager.GetItemNumber(egg.Id);
            if (count < 1 || ItemKit.TranslateItemData(egg with { Num = (int)count }) is not { } item)
                continue;
            var cell = pattern.Clone(pattern.Transform.Parent!);
            cell.IsActive = true;
            ItemKit.SetItemPropData(cell, item);
            RegistButtonAction(cell, "", () =>
            {
                Close();
                choose(egg.Id);
            });
        }
        SetActive(SceneObject, "Panel/Empty", pattern.Transform.Parent!.ChildCount == 1);
    }
}
