using Game.Data;

namespace Game.Hall;

/// <summary>The windows of <see cref="PWTool"/> that know what players hold.</summary>
public static class RewardWindows
{
    extension(PWTool)
    {
        /// <summary>Asks for which friend goods are to be ordered.</summary>
        public static void ShowSendGift(int id) => PWTool.Open<UIPopWindow_Gift>("UIPopWindow_Gift").itemId = id;

        /// <summary>Shows the rewards of a list in the form of the tables.</summary>
        public static ViewAddItem? ShowAwards(string awardJson) => ShowAwards(ItemKit.TranslateItemsData(awardJson));

        public static ViewAddItem? ShowAwards(GameItemData data) => ShowAwards([data]);

        /// <summary>Shows what the player has got. Where nothing has a picture, nothing opens.</summary>
        /// <param name="again">What the window offers to do again.</param>
        public static ViewAddItem? ShowAwards(IEnumerable<GameItemData?> list, Action? again = null)
        {
            var rewards = list.OfType<GameItemData>().Where(item => item.m_Type != ItemType.DATA_JSON_TYPE_DAILY_GIFT_REWARD).ToList();
            if (rewards.Count == 0)
                return null;
            var window = PWTool.Open<ViewAddItem>(UIPath.UI_AddItem);
            window.OnceAgain = again;
            rewards.ForEach(window.AddItem);
            return window;
        }

        /// <summary>Shows what the season has brought, and what a pass that the player hasn't bought holds besides.</summary>
        public static void ShowAwardsCard(IEnumerable<GameItemData> list, IEnumerable<GameItemData>? list2 = null)
        {
            var window = PWTool.Open<ViewAddCardItem>(UIPath.UI_AddCardItem);
            foreach (var reward in list)
                window.AddItem(reward);
            foreach (var reward in list2 ?? [])
                window.AddCardItem(reward);
        }

        /// <summary>Shows the rewards of ten draws.</summary>
        /// <param name="again">Draws another ten.</param>
        public static void ShowAwardsFor10Egg(string awardJson, Action again) => ShowAwards(ItemKit.TranslateItemsData(awardJson), again);
    }
}
