/*
 * Lists the emoji of the role in roleId and sends the request to unlock one. UnlockWindow calls
 * ShowRows on opening and again after role events, and OnUnlocked after an unlock. Unlock notes
 * the emoji in selectEmojiId before it sends, and OnUnlocked shows the effect for that id and sets
 * it back to 0, so that an unlock not asked for here shows no effect.
 */
namespace Game.Hall;

/// <summary>The emoji that come with a companion, and what they cost.</summary>
public sealed class ViewEmojiUnlock() : UnlockWindow("Emoji/Viewport/Content", DataEvent.OnUnLockEmoji)
{
    const float EffectTime = 2;

    int selectEmojiId;

    /// <summary>Whose emoji; set before the window opens.</summary>
    public static int roleId { get; set; }

    protected override void ShowRows(SceneObject list)
    {
        var role = RoleManager.GetRole(roleId);
        Rows.Fill(list, DataManager.Instance.RoleEmojiTable.Values.Where(emoji => emoji.roleId == roleId), (emoji, row) =>
        {
            var price = new UnlockPrice(emoji.unlockMoney, emoji.unlockJewel);
            // With no role, the comparison with true gives false, and ShowRow offers no button.
            ShowRow(row, role, emoji.roleStar, role?.UnlockEmoji.Contains(emoji.id) == true, price,
                button => Unlock(emoji.id, price, button));
            row.SetImage("Icon", emoji.emoji);
        });
    }

    protected override void OnUnlocked()
    {
        // Emoji also come as gifts.
        if (selectEmojiId == 0
            || GetILComponent<ViewEmojiUnlockEffect>(AssetManage.Instance.LoadSceneObject("UIEmojiUnlockEffect")) is not { } effect)
        {
            return;
        }
        effect.SetData(selectEmojiId);
        effect.After(EffectTime, effect.Close);
        selectEmojiId = 0;
    }

    void Unlock(int emoji, UnlockPrice price, Button button)
    {
        if (!price.IsGoldEnough || !price.AreJewelsEnough)
        {
            // Where both currencies fall short, only gold is named.
            PWTool.ShowMinTips(price.IsGoldEnough ? "鑽石不足" : "金幣不足", canRepeat: true);
            return;
        }
        selectEmojiId = emoji;
        var request = new PlayerMessage.UnlockEmojiReq_1106 { RoleId = roleId, EmojiId = emoji, IsCostJewel = price.TakesJewelsForGold };
        Pending.Send<PlayerMessage.UnlockEmojiResp_1106>(request, button);
    }
}
