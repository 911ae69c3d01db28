/*
 * Fills the gift page of a profile from one player message: charm, votes, the switch for sharing,
 * and two blocks of gifts. Show decides what the viewer may see, and ShowGifts draws either block
 * the same way, putting a line of text where no gift can be shown.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>
/// Shows what a player was given at the card tables:
/// this week, and since the beginning unless they keep that to themselves.
/// </summary>
public static class GiftPage
{
    public static void Show(SceneObject page, PlayerMessage.MsgOhterPlayer player, bool isOwn)
    {
        page.SetText("Charm/AllTitle", player.Charm.ToString());
        // The three formats are for above, below and exactly zero: 12 gives "+12", -3 gives "-3",
        // 0 gives "0".
        page.SetText("Charm/Week/WeekTitle", player.WeekCharm.ToString("+0;-0;0"));
        page.OnPress("Charm/Votes", () => ViewVoteList.ShowVoteList(player.Id, player.Name, player.Voite));
        ShowSwitch(page, player.GiftShow, isOwn);
        // A GiftShow of 0 means shared; the owner sees the gifts whatever it says.
        var isShared = isOwn || player.GiftShow == 0;
        ShowGifts(page.Find("Week")!, player.MsgWeekGiftData, "這週還沒有收到禮物");
        ShowGifts(page.Find("All")!, isShared ? player.MsgGiftData : [], isShared ? "還沒有收到禮物" : "對方沒有公開收到的禮物");
        var sum = player.MsgGiftData.Sum(gift => gift.ItemNum);
        page.SetText("All/Number", isShared && sum > 0 ? $"共 {sum} 份" : "");
    }

    public static void ShowSwitch(SceneObject page, int giftShow, bool isOwn)
    {
        page.SetActive("Charm/ShowBtn", isOwn);
        page.SetActive("Charm/ShowBtn/Open", giftShow == 0);
        page.SetActive("Charm/ShowBtn/Close", giftShow != 0);
    }

    static void ShowGifts(SceneObject block, IEnumerable<PlayerMessage.MsgGiftData> gifts, string none)
    {
        // What can't be translated into item data drops out here, so the text for an empty block
        // follows what is drawn, not what was sent.
        var things = gifts
            .Select(gift => ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_ITEM, gift.ItemId, gift.ItemNum, 0, 0))
            .OfType<GameItemData>().ToList();
        RewardRow.Show(block.Find("Content")!, things);
        block.SetActive("Empty", things.Count == 0);
        block.SetText("Empty", none);
    }
}
