using System.Globalization;

namespace Game.Hall;

/// <summary>Shows what a player was given at the card tables: this week, and since the beginning unless they keep that to themselves.</summary>
public static class GiftPage
{
    public static void Show(SceneObject page, PlayerMessage.MsgOhterPlayer player, bool isOwn)
    {
        IL_UIBase.SetText(page, "Charm/AllTitle", player.Charm.ToString(CultureInfo.InvariantCulture));
        IL_UIBase.SetText(page, "Charm/Week/WeekTitle", player.WeekCharm.ToString("+0;-0;0", CultureInfo.InvariantCulture));
        ShowSwitch(page, player.GiftShow, isOwn);
        var isShared = isOwn || player.GiftShow == 0;
        ShowGifts(page.Find("Week")!, player.MsgWeekGiftData, "這週還沒有收到禮物");
        ShowGifts(page.Find("All")!, isShared ? player.MsgGiftData : [], isShared ? "還沒有收到禮物" : "對方沒有公開收到的禮物");
        var sum = player.MsgGiftData.Sum(gift => gift.ItemNum);
        IL_UIBase.SetText(page, "All/Number", isShared && sum > 0 ? string.Create(CultureInfo.InvariantCulture, $"共 {sum} 份") : "");
    }

    public static void ShowSwitch(SceneObject page, int giftShow, bool isOwn)
    {
        IL_UIBase.SetActive(page, "Charm/ShowBtn", isOwn);
        IL_UIBase.SetActive(page, "Charm/ShowBtn/Open", giftShow == 0);
        IL_UIBase.SetActive(page, "Charm/ShowBtn/Close", giftShow != 0);
    }

    static void ShowGifts(SceneObject block, IEnumerable<PlayerMessage.MsgGiftData> gifts, string none)
    {
        var things = gifts.Select(gift => ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_ITEM, gift.ItemId, gift.ItemNum, 0, 0)).OfType<GameItemData>().ToList();
        RewardRow.Show(block.Find("Content")!, things);
        IL_UIBase.SetActive(block, "Empty", things.Count == 0);
        IL_UIBase.SetText(block, "Empty", none);
    }
}
