namespace Game.Hall;

/// <summary>Shows rewards side by side. The row has a cell "Item", of which the others are copies; they serve again the next time.</summary>
public static class RewardRow
{
    /// <summary>Hides the row if there are none.</summary>
    /// <param name="rewards">Empty ones are left out: not every kind of reward has a record.</param>
    public static void Show(SceneObject row, IEnumerable<GameItemData?> rewards, bool showItemEffect = false)
    {
        var pattern = row.Find("Item")!;
        pattern.IsActive = false;
        var place = 0;
        foreach (var reward in rewards.OfType<GameItemData>())
        {
            var cell = ++place < row.Transform.ChildCount ? row.Transform.GetChild(place).SceneObject : pattern.Clone(row.Transform);
            ItemKit.SetItemPropData(cell, reward, showItemEffect: showItemEffect);
            IL_UIBase.SetButtonAction(cell, "", () => ViewItemData.ShowPropDetail(reward, isShowUse: false));
            cell.IsActive = true;
        }
        row.IsActive = place > 0;
        while (++place < row.Transform.ChildCount)
            row.Transform.GetChild(place).SceneObject.IsActive = false;
    }
}
