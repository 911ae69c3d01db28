using Game.Data;

namespace Game.Hall;

/// <summary>
/// Shows the clothes that a player wishes for.
/// The own card has a place for one more; on others' an open wish can be fulfilled.
/// </summary>
public static class WishPage
{
    /// <param name="choose">Gets the wish that was pressed, or the free place for a new one, and its position.</param>
    public static void Show(
        SceneObject page, PlayerMessage.MsgOhterPlayer player, bool isOwn, Action<PlayerMessage.MsgWishData?, int> choose)
    {
        // Garments that nobody knows here can't be given; the player's own wish for one leaves a place to wish anew.
        var wishes = player.WishData.Where(wish => isOwn || GarmentOf(wish) != null).OrderBy(wish => wish.Pos).ToList();
        int[] positions =
        [
            .. wishes.Select(wish => wish.Pos), .. Enumerable.Range(1, WishList.Places).Except(wishes.Select(wish => wish.Pos)),
        ];

        for (var place = 0; place < WishList.Places; place++)
        {
            var slot = page.Find($"Root/{place}")!;
            var wish = place < wishes.Count ? wishes[place] : null;
            slot.IsActive = wish != null || isOwn && place == wishes.Count;
            var garment = wish == null ? null : GarmentOf(wish);
            slot.SetActive("Info", garment != null);
            if (garment != null)
                ShowWish(slot.Find("Info")!, wish!, garment);
            var position = positions[place];
            slot.SetButtonAction("", () =>
            {
                if (!isOwn && wish?.PlayerId != "")
                    return;
                Globle.AudioManager.PlaySound("Menu");
                choose(wish, position);
            });
        }

        page.SetText("Title", isOwn ? "許三個願" : "心願");
        page.SetText("Detail", isOwn ? "來看你名片的人，可以替你實現。" : "送一件給對方，圓一個心願。");
        page.SetActive("Hint", isOwn);
        page.SetActive("Empty", !isOwn && wishes.Count == 0);
    }

    static RoleClothingData? GarmentOf(PlayerMessage.MsgWishData wish) =>
        DataManager.Instance.RoleClothesTable.GetValueOrDefault(wish.ClothingId);

    static void ShowWish(SceneObject info, PlayerMessage.MsgWishData wish, RoleClothingData garment)
    {
        var isOpen = wish.PlayerId == "";
        info.SetActive("HasSend", !isOpen);
        info.SetActive("Price", isOpen);
        info.SetActive("State", isOpen);
        info.SetImage("Icon", garment.emoji);
        info.SetImage("Ground", $"q_bg_{garment.qulity}");
        info.SetImage("Frame", $"q_normal_{garment.qulity}");
        var price = garment.Price;
        info.SetImage("Price/img", ItemKit.TranslateItemData(price)?.m_Icon ?? "");
        info.SetText("Price/value", price.Num.ToString());
    }
}
