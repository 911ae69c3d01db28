using Game.Data;

namespace Game.Hall;

/// <summary>The phrases that come with a role's stars, and what they cost.</summary>
public sealed class ViewFastSayUnlock() : UnlockWindow("FastSay/Viewport/Content", DataEvent.OnUnLockFastSay)
{
    /// <summary>Whose phrases; set before the window opens.</summary>
    public static int roleId { get; set; }

    /// <summary>Asks before a phrase is paid for.</summary>
    public static void Ask(Data.HotLanguageData phrase, int role, bool withJewels, Button button)
    {
        var price = phrase.unlockMoney > 0 ? phrase.unlockMoney + Tool.GetFont("金幣") : phrase.unlockJewel > 0 ? phrase.unlockJewel + TextLanguage.Choose("钻石", "鉆石") : "";
        if (price == "")
            Unlock();
        else
            UITip.Create(Unlock, null, TextLanguage.Choose($"是否消耗{price}，用来解锁这个快捷语？", $"是否消耗{price}，用來解鎖這個快捷語？"));

        void Unlock() => Pending.Send<PlayerMessage.UnlockHotLanguageResp_1108>(
            new PlayerMessage.UnlockHotLanguageReq_1108 { RoleId = role, HotLanguageId = phrase.id, IsCostJewel = withJewels }, button.IsAlive() ? button : null);
    }

    protected override void ShowRows(SceneObject list)
    {
        var role = RoleManager.GetRole(roleId);
        Rows.Fill(list, DataManager.Instance.RoleHotLanguageTable.Values.Where(phrase => phrase.roleId == roleId && phrase.language != 0 && Phrases.IsHeard(phrase)), (phrase, row) =>
        {
            ShowRow(row, role, phrase.roleStar, role?.UnlockHotLanguage.Contains(phrase.id) == true, new(phrase.unlockMoney, phrase.unlockJewel), button => Ask(phrase, roleId, withJewels: false, button));
            row.SetPlainText("SoundText", phrase.content);
        });
    }
}
