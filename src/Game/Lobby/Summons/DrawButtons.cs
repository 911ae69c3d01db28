using System.Numerics;
using Game.Data;

namespace Game.Hall;

/// <summary>The buttons for one and for ten draws, each with what it takes. While a free draw waits, only its own button shows.</summary>
public sealed class DrawButtons : Component
{
    public Button Free => SceneObject.Find<Button>("FreeBtn")!;
    public Button One => SceneObject.Find<Button>("OneBtn")!;
    public Button Ten => SceneObject.Find<Button>("TenBtn")!;

    /// <param name="freeLeft">Free draws that are left, of <paramref name="freeOfDay"/> a day.</param>
    public void Show(IEnumerable<Reward> one, IEnumerable<Reward> ten, int freeLeft, int freeOfDay)
    {
        SceneObject.SetActive("FreeBtn", freeLeft > 0);
        SceneObject.SetActive("OneBtn", freeLeft <= 0);
        SceneObject.SetActive("TenBtn", freeLeft <= 0);
        SceneObject.SetPlainText("FreeBtn/Row/Tips", $"每日{freeOfDay}次({freeLeft}/{freeOfDay})");
        ShowPrice(Free.SceneObject, []);
        ShowPrice(One.SceneObject, one);
        ShowPrice(Ten.SceneObject, ten);
    }

    /// <summary>Writes a price on a button. One that is paid in several kinds shows each of them.</summary>
    public static void ShowPrice(SceneObject button, IEnumerable<Reward> price) => ShowParts(button.Find("Row/Price")!, price);

    /// <summary>
    /// Puts the button that first shows all things at once, then takes them, where it will stand when another draw is
    /// offered beside it: whoever pressed it twice bought that draw.
    /// </summary>
    public static void MakeRoom(SceneObject take, SceneObject drawAgain)
    {
        const float Spacing = 20;
        ((RectTransform)take.Transform).AnchoredPosition -= new Vector2((((RectTransform)drawAgain.Transform).Size.X + Spacing) / 2, 0);
    }

    /// <summary>Writes a price into a row made from the template "PriceParts".</summary>
    public static void ShowParts(SceneObject row, IEnumerable<Reward> price)
    {
        var parts = price.ToList();
        row.GetComponentAbove<Button>()?.Spends = parts.Count > 0;
        foreach (var (index, part) in row.Transform.Children.ToArray().Index())
        {
            var item = index < parts.Count ? ItemKit.TranslateItemData(parts[index]) : null;
            part.SceneObject.IsActive = item != null;
            if (item == null)
                continue;
            part.SceneObject.SetImage("Icon", item.m_Icon);
            part.SceneObject.SetPlainText("Number", Tool.NumberToUint(parts[index].Num));
        }
    }
}
