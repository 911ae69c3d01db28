using System.Globalization;
using System.Numerics;

namespace Game.Hall;

/// <summary>Fills and places the menu that is open.</summary>
public static class ChatMenuEx
{
    const string Common = "Common";

    /// <summary>Shows only the buttons whose names begin with one of these numbers, as "3_Follow"; without numbers all of them.</summary>
    public static ChatMenu SetOpenType(this ChatMenu menu, params int[] openType)
    {
        foreach (var button in menu.SelectedMenu?.Transform.Children.ToArray() ?? [])
        {
            button.SceneObject.IsActive = openType.Length == 0
                || openType.Contains(int.Parse(button.Name.Split('_')[0], CultureInfo.InvariantCulture));
        }
        return menu;
    }

    /// <summary>Gives the menu "Common" these buttons.</summary>
    public static ChatMenu SetCommonOpenType(this ChatMenu menu, params ChatMenuInfo[] openType)
    {
        if (openType.Length == 0)
            throw new ArgumentException("openType 不能为空");
        if (menu.SelectedMenu is not { Name: Common } common)
            throw new InvalidOperationException("当前选择菜单不是Common");
        Rows.Fill(common, openType, (info, button) =>
        {
            button.SetText("Value", info.desc);
            button.SetImage("", info.isBlueButton ? "button_1_yellow" : "button_1_red");
            button.SetButtonAction("", () => info.callBack?.Invoke());
        });
        return menu;
    }

    /// <param name="isWorldPosition">Otherwise the place counts from the menu's own anchors.</param>
    public static ChatMenu UpdateMenuPosition(this ChatMenu menu, Vector3 position, bool isWorldPosition)
    {
        if (menu.SelectedMenu is not { } open)
            return menu;
        if (isWorldPosition)
            open.Transform.Position = position;
        else
            ((RectTransform)open.Transform).AnchoredPosition = new(position.X, position.Y);
        return menu;
    }
}
