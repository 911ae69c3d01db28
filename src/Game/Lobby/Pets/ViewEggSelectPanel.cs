using Game.Data;

namespace Game.Hall;

/// <summary>Asks which egg of the bag goes into a nest. A tap lays it there.</summary>
public sealed class ViewEggSelectPanel : PopWindowBase
{
    public override bool NeedEffectBG => false;

    /// <param name="choose">Gets the egg's item.</param>
    public void UpdateView(Action<int> choose)
    {
        var eggs = DataManager.Instance.PetQualityTable.Values
            .Select(row => Reward.First(row.item))
            .Where(egg => ItemManager.GetItemNumber(egg.Id) > 0)
            .Select(egg => ItemKit.TranslateItemData(egg with { Num = ItemManager.GetItemNumber(egg.Id) })).OfType<GameItemData>();
        Rows.Fill(SceneObject.Find("Panel/Scroll")!, eggs, (egg, cell) =>
        {
            ItemKit.SetItemPropData(cell, egg);
            RegistButtonAction(cell, "", () =>
            {
                Close();
                choose(egg.m_Id);
            });
        });
    }
}
