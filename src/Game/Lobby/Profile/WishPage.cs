using System.Globalization;

namespace Game.Hall;

/// <summary>Shows the clothes that a player wishes for. The own card has a place for one more; on others' an open wish can be fulfilled.</summary>
public static class WishPage
{
    const int Places = 3;

    /// <param name="choose">Gets the wish that was pressed, or the free place for a new one, and its position.</param>
    public static void Show(SceneObject page, PlayerMessage.MsgOhterPlayer player, bool isOwn, Action<PlayerMessage.MsgWishData?, int> choose)
    {
        var wishes = player.WishData.OrderBy(wish => wish.Pos).ToList();
        int[] positions = [.. wishes.Select(wish => wish.Pos), .. Enumerable.Range(1, Places).Except(wishes.Select(wish => wish.Pos))];
        for (var place = 0; place < Places; place++)
        {
            var slot = page.Find($"Root/{place}")!;
            var wish = place < wishes.Count ? wishes[place] : null;
            slot.IsActive = wish != null || isOwn && place == wishes.Count;
            IL_UIBase.SetActive(slot, "Info", wish != null);
            if (wish != null)
                ShowWish(slot.Find("Info")!, wish);
            var position = positions[place];
            IL_UIBase.SetButtonAction(slot, "", () =>
            {
                if (!isOwn && wish?.PlayerId != "")
                    return;
                Globle.AudioManager.PlaySound("Menu");
                choose(wish, position);
            });
        }
        IL_UIBase.SetText(page, "Title", isOwn ? "許三個願" : "心願");
        IL_UIBase.SetText(page, "Detail", isOwn ? "來看你名片的人，可以替你實現。" : "送一件給對方，圓一個心願。");
        IL_UIBase.SetActive(page, "Hint", isOwn);
        IL_UIBase.SetActive(page, "Empty", !isOwn && wishes.Count == 0);
    }

    static void ShowWish(SceneObject info, PlayerMessage.MsgWishData wish)
    {
        var isOpen = wish.PlayerId == "";
        IL_UIBase.SetActive(info, "HasSend", !isOpen);
        IL_UIBase.SetActive(info, "Price", isOpen);
        IL_UIBase.SetActive(info, "State", isOpen);
        if (!DataManager.Instance.RoleClothesTable.TryGetValue(wish.ClothingId, out var garment))
            return;
        IL_UIBase.SetImage(info, "Icon", garment.emoji);
        IL_UIBase.SetImage(info, "Ground", $"q_bg_{garment.qulity}");
        IL_UIBase.SetImage(info, "Frame", $"q_normal_{garment.qulity}");
        var isForGold = garment.jewel < 1;
        IL_UIBase.SetImage(info, "Price/img", isForGold ? "icon_jinbi_200" : "icon_baoshi_200");
        IL_UIBase.SetText(info, "Price/value", (isForGold ? garment.money : garment.jewel).ToString(CultureInfo.InvariantCulture));
    }
}
