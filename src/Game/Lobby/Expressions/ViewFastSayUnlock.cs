/*
 * Lists the phrases of the role in roleId, and holds the question asked before a phrase is paid
 * for, which the phrase editor uses too. ShowRows gives Ask to the button of each row; Ask names
 * the cost, and Answer sends the request only if the cost is still the same. The unlock comes back
 * as a role event, on which UnlockWindow draws the rows anew.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>The phrases that come with a role's stars, and what they cost.</summary>
public sealed class ViewFastSayUnlock() : UnlockWindow("FastSay/Viewport/Content", DataEvent.OnUnLockFastSay)
{
    /// <summary>Whose phrases; set before the window opens.</summary>
    public static int roleId { get; set; }

    /// <summary>Asks before a phrase is paid for, and once more if the player would pay it otherwise by now.</summary>
    public static void Ask(HotLanguageData phrase, int role, UnlockPrice price, Button button)
    {
        if (price.IsFree)
        {
            Unlock();
            return;
        }
        // Parts is worked out on each read, so this keeps what the player was asked. If gold is
        // spent while the question is open, jewels may have to fill the gap; the parts then
        // differ, and Answer asks again.
        var parts = price.Parts;
        var sum = string.Join("和", parts.Select(part =>
            part.Num + Tool.GetFont(part.Type == ItemType.DATA_JSON_TYPE_MONEY ? "金幣" : "鑽石")));
        var comma = parts.Count > 1 ? "，\n" : "，";
        UITip.Create(Answer, null,
            TextLanguage.Choose($"是否消耗{sum}{comma}用来解锁这个快捷语？", $"是否消耗{sum}{comma}用來解鎖這個快捷語？"));

        void Answer()
        {
            if (price.Parts.SequenceEqual(parts))
                Unlock();
            else
                Ask(phrase, role, price, button);
        }

        void Unlock()
        {
            var request = new PlayerMessage.UnlockHotLanguageReq_1108
            {
                RoleId = role,
                HotLanguageId = phrase.id,
                IsCostJewel = price.TakesJewelsForGold,
            };
            // The row may be gone by the time the player answers; the request then goes out
            // without a button to rest.
            Pending.Send<PlayerMessage.UnlockHotLanguageResp_1108>(request, button.IsAlive() ? button : null);
        }
    }

    protected override void ShowRows(SceneObject list)
    {
        var role = RoleManager.GetRole(roleId);
        // IsHeard lets through each language but 1 and 2, so the others have to be kept out here.
        Rows.Fill(
            list,
            DataManager.Instance.RoleHotLanguageTable.Values
                .Where(phrase => phrase.roleId == roleId && phrase.language is 1 or 2 && Phrases.IsHeard(phrase)),
            (phrase, row) =>
            {
                // Without jewels for gold, TakesJewelsForGold is false, and so is IsCostJewel in
                // the request.
                var price = new UnlockPrice(phrase.unlockMoney, phrase.unlockJewel, WithJewels: false);
                ShowRow(row, role, phrase.roleStar, role?.UnlockHotLanguage.Contains(phrase.id) == true, price,
                    button => Ask(phrase, roleId, price, button));
                row.SetPlainText("SoundText", phrase.content);
            });
    }
}
