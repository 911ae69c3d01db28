using Game.Data;

namespace Game.Hall;

/// <summary>衣櫥: the player's figure, and what it wears.</summary>
public sealed class ClothesMenuCard : MenuCard
{
    /// <summary>What belongs to the body has no picture.</summary>
    const int Body = 7;

    /// <summary>Let the figure fill its card, from head to foot, with its pet beside it.</summary>
    const float View = 12.4f, Middle = .35f, TowardsPet = .33f;

    OwnFigure? figure;

    protected override string Screen => UIPath.UI_FabriMain;

    /// <summary>The clothes come with the role list.</summary>
    public override void Open()
    {
        if (RoleManager.myRoleList.Count == 0)
            PWTool.ShowMinTips("正在初始化數據...", canRepeat: false);
        else
            base.Open();
    }

    /// <summary>The figure has a camera of its own, which works only while somebody sees it.</summary>
    public override void SetSeen(bool isSeen)
    {
        if (isSeen)
        {
            figure ??= MenuFigure.Make<OwnFigure>(SceneObject.Find("Place")!);
            figure.View = View;
            figure.Middle = Middle;
            figure.TowardsPet = TowardsPet;
            return;
        }
        figure?.SceneObject.Destroy();
        figure = null;
    }

    protected override void Created()
    {
        base.Created();
        RoleManager.Listen(this, RefreshAt);
    }

    protected override void Refresh()
    {
        var worn = RoleManager.GetRole(LocalPlayerData.player?.CreateRoleId ?? 0)?.MsgClothing
            .Where(garment => garment.Type != Body)
            .Select(garment => DataManager.Instance.RoleClothesTable.GetValueOrDefault(garment.Id))
            .OfType<RoleClothingData>().ToArray() ?? [];
        FillCells("Cloths", worn, (garment, cell) => cell.SetImage("Mask/Icon", garment.emoji));
    }
}
