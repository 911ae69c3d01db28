using Game.Data;
using Game.General;

namespace Game.Hall;

/// <summary>The hairdos that the player owns, and the colour of the hair.</summary>
public sealed class HairMenu(Transform transform, ColorTools tools) : FabricateNormalView(transform)
{
    RoleClothingData[] styles = [];

    UIScrollControl List => transform.SceneObject.Find<UIScrollControl>("Hair")!;

    public override void Show()
    {
        base.Show();
        List.SceneObject.IsActive = true;
        Fill(fromStart: true);
        tools.Show(MenuType.Hair);
    }

    public override void Hide()
    {
        List.SceneObject.IsActive = false;
        tools.Hide();
        base.Hide();
    }

    public override void Refresh() => Fill(fromStart: false);

    protected override void MoveCamera() => Room.Camera.ToClosely();

    void Fill(bool fromStart)
    {
        styles = [.. OwnedClothes.For(CurrentModel.Sex)
            .Where(row => row is { mountpoint: (int)EquipType.Hair, type: ClothType.Hair, showWay: not 0 })];
        List.Open(styles.Length, (index, card) =>
        {
            var row = styles[index];
            ClothCard.Show(card, row, Room.GetClothData(row.id) != null);
            SetButton(card, () => OnClickHairItem(row));
        }, fromStart);
    }

    void OnClickHairItem(RoleClothingData row)
    {
        if (Room.GetClothData(row.id) != null)
            return;
        Room.ModifyClothData(row.type, row.id);
        List.RefreshLayoutUI();
    }
}
