namespace Game.Hall;

/// <summary>
/// Shows rewards side by side. Its first child is the cell of which the others are copies;
/// with a text "Name" in it, they name their things.
/// </summary>
public static class RewardRow
{
    /// <summary>Hides the row if there are none.</summary>
    /// <param name="rewards">Empty ones are left out: not every kind of reward has a record.</param>
    public static void Show(SceneObject row, IEnumerable<GameItemData?> rewards, bool showItemEffect = false)
    {
        var cells = Rows.Fill(row, rewards.OfType<GameItemData>(), (reward, cell) =>
        {
            ItemKit.SetItemPropData(cell, reward, showItemEffect: showItemEffect);
            if (cell.Transform.FindChild("Name") != null)
                cell.SetText("Name", reward.m_Name);
            cell.SetButtonAction("", () => ViewItemData.ShowPropDetail(reward, isShowUse: false));
        });
        row.IsActive = cells.Count > 0;
    }
}
