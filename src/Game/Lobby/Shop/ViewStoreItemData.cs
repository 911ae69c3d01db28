/*
 * Fills a detail window from plain values and hands its two price fields to showPrice, so it needs
 * to know neither goods nor currency. Buy runs the caller's action, if there is one, and then
 * closes the window whatever came of it. If the menu can't be created, neither callback runs.
 */
namespace Game.Hall;

/// <summary>Shows one of the goods from near, with its price; what buying means says the caller.</summary>
public sealed class ViewStoreItemData : PopWindowBase
{
    public override bool NeedEffectBG => false;

    public static void CreateDetail(string name, string icon, string explain, int quality, Action? buy, Action<Price?, Text?> showPrice)
    {
        if (ScreenManager.Instance.CreateMenu<ViewStoreItemData>("StoreItemData") is not { } window)
            return;
        window.SetText("Panel/ItemInfo/Head/Name", name);
        window.SetText("Panel/ItemInfo/Explain", explain);

        // Each row holds a path below Content, the wanted picture and a substitute; the empty path
        // is Content itself. A quality without a picture of its own falls back to that of quality
        // 1.
        foreach (var (path, picture, otherwise) in new[]
        {
            ("", $"quality-bg-{quality}", "quality-bg-1"),
            ("/Icon", icon, ImageName.parcel),
            ("/Qulity", $"quality-frame-{quality}", "quality-frame-1"),
        })
        {
            var image = window.SceneObject.Find<Image>($"Panel/Content{path}")!;
            image.Sprite = AssetManage.Instance.GetSprite(picture, image.RectTransform.Size.X) ?? AssetManage.Instance.GetSprite(otherwise);
        }

        ItemKit.SetQualityTag(window.SceneObject.Find("Panel/ItemInfo/Head/Quality")!, quality);
        showPrice(window.SceneObject.Find<Price>("Panel/Buy/Price/Info"), window.SceneObject.Find<Text>("Panel/Buy/Money"));
        window.RegistButtonAction("Panel/Buy", () =>
        {
            buy?.Invoke();
            window.Close();
        });
    }
}
