using System.Numerics;
using Game.Data;

namespace Game.Hall;

/// <summary>
/// The furniture that the player brings to the card table as its host.
/// One piece of each kind is chosen, and stands before the figure.
/// </summary>
public sealed class MahJongMenu(Transform transform) : LabelPage<RoleFurnitureData>(transform)
{
    const string Time = "Time/Text";

    SceneObject? shown;

    static PlayerMessage.MsgPlayer Player => LocalPlayerData.player!;

    public override void Show()
    {
        base.Show();
        Room.Camera.MoveCameraToPoint(new(0, .84f, 4.5f), new(4.2f, 180, 0));
    }

    public override void Hide()
    {
        base.Hide();
        Remove();
    }

    public override void Refresh()
    {
        base.Refresh();
        ShowChosen();
    }

    protected override IEnumerable<RoleFurnitureData> RowsOf(int kind) =>
        DataManager.Instance.RoleFurnitureTable.Values.Where(row => row.type == kind && row.showWay != 0);

    protected override void OnClickLable(string label)
    {
        base.OnClickLable(label);
        ShowChosen();
    }

    protected override void ShowRow(SceneObject cell, RoleFurnitureData row)
    {
        var isOwned = IsOwned(row);
        ClothCard.ShowPicture(cell, ItemType.DATA_JSON_TYPE_FURNITURE, row.id);
        cell.SetText("Name", row.name);
        cell.SetPlainText("MeiLi/Value", row.glamour.ToString());
        ClothCard.Mark(cell, Room.GetFurnitureData(row.id) != null);
        ItemKit.SetPale(cell.Find("Cell")!, !isOwned);
        cell.SetActive("Time/Lock", !isOwned);
        ShowTime(cell, row, isOwned);
        SetButton(cell, () => OnItemClick(row));
    }

    static bool IsOwned(RoleFurnitureData row) => Player.FurnitureOwned.Contains(row.id);

    static void ShowTime(SceneObject cell, RoleFurnitureData row, bool isOwned)
    {
        cell.GetComponent<Countdown>()?.Destroy();
        if (!isOwned)
        {
            cell.SetText(Time, "可通過活動獲得");
        }
        else if (Player.Furnitures.Where(piece => piece.Id == row.id).MaxBy(piece => (ulong)piece.LastTime)
            is { LastTime: not Stay.ForGood } lent)
        {
            Countdown.Start(cell, lent.LastTime, seconds => cell.SetPlainText(Time, Remaining(TimeSpan.FromSeconds(seconds))));
        }
        else
        {
            cell.SetText(Time, "永久");
        }
    }

    static string Remaining(TimeSpan time) => time switch
    {
        { TotalDays: >= 1 } => TextLanguage.Choose($"{time.Days}天{time.Hours}小时", $"{time.Days}天{time.Hours}小時"),
        { TotalHours: >= 1 } => TextLanguage.Choose($"{time.Hours}小时{time.Minutes}分钟", $"{time.Hours}小時{time.Minutes}分鐘"),
        { Ticks: > 0 } => TextLanguage.Choose($"{time.Minutes}分钟{time.Seconds}秒", $"{time.Minutes}分鐘{time.Seconds}秒"),
        _ => "",
    };

    void OnItemClick(RoleFurnitureData row)
    {
        if (!IsOwned(row))
        {
            PWTool.ShowMinTips("可通過活動獲得", canRepeat: true);
            return;
        }
        if (Room.GetFurnitureData(row.id) != null)
            return;
        Room.ModifyFurnitureData(new(row.id, row.type));
        RefreshRows();
        ShowChosen();
    }

    /// <summary>Sets the chosen table before the figure, or the chosen chair while the player looks at chairs.</summary>
    void ShowChosen()
    {
        Remove();
        var kind = Kind == Fight.HostFurniture.Chair ? Fight.HostFurniture.Chair : Fight.HostFurniture.Desk;
        if (Room.Furniture.Values.FirstOrDefault(piece => piece.Type == kind) is not { } chosen
            || AssetManage.Instance.LoadSceneObject(DataManager.Instance.RoleFurnitureTable[chosen.Id].model) is not { } model)
        {
            return;
        }
        shown = model;
        model.Transform.SetParent(CurrentModel.Container!.Transform);
        model.Transform.LocalPosition = new(0, 0, .4f);
        model.Transform.LocalRotation = Quaternion.Identity;
        model.Transform.LocalScale = new(.86f);
        model.SetLayer(General.ModelContainer.FigureLayer);
    }

    void Remove()
    {
        shown?.Destroy();
        shown = null;
    }
}
