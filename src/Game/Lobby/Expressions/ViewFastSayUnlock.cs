namespace Game.Hall;

/// <summary>The phrases that come with a role's stars, and what they cost.</summary>
public sealed class ViewFastSayUnlock : IL_UIWindow
{
    /// <summary>Whose phrases; set before the window opens.</summary>
    public static int roleId { get; set; }

    /// <summary>Asks before a phrase is paid for.</summary>
    public static void Ask(Data.HotLanguageData phrase, int role, bool withJewels, Button button)
    {
        var price = phrase.unlockMoney > 0 ? $"{phrase.unlockMoney}金幣" : phrase.unlockJewel > 0 ? $"{phrase.unlockJewel}鉆石" : "";
        if (price == "")
            Unlock();
        else
            UITip.Create(Unlock, null, $"是否消耗{price}，用來解鎖這個快捷語？");

        void Unlock() => Pending.Send<PlayerMessage.UnlockHotLanguageResp_1108>(
            new PlayerMessage.UnlockHotLanguageReq_1108 { RoleId = role, HotLanguageId = phrase.id, IsCostJewel = withJewels }, button.IsAlive() ? button : null);
    }

    protected override void Started()
    {
        base.Started();
        RegistButtonAction("Close", Close);
        Show();
        RoleManager.OnDataEvent += OnRoleEvent;
        AtEnd(() => RoleManager.OnDataEvent -= OnRoleEvent);
    }

    void OnRoleEvent(DataEvent change, object? news)
    {
        if (change == DataEvent.OnUnLockFastSay)
            Show();
    }

    void Show()
    {
        var list = SceneObject.Find("FastSay/Viewport/Content")!;
        DestroyChild(list, 1);
        var role = RoleManager.GetRole(roleId);
        foreach (var phrase in DataManager.Instance.RoleHotLanguageTable.Values.Where(phrase => phrase.roleId == roleId && phrase.language != 0 && Phrases.IsHeard(phrase)))
        {
            var row = list.Transform.GetChild(0).SceneObject.Clone(list.Transform);
            row.IsActive = true;
            SetPlainText(row, "SoundText", phrase.content);
            SetText(row, "Text", $"角色{phrase.roleStar}星");
            var isUnlocked = role?.UnlockHotLanguage.Contains(phrase.id) == true;
            var isAvailable = role != null && !isUnlocked && role.Star >= phrase.roleStar;
            SetActive(row, "State", !isAvailable);
            SetText(row, "State", isUnlocked ? "已解鎖" : "未解鎖");
            SetActive(row, "Unlock", isAvailable);
            new UnlockPrice(phrase.unlockMoney, phrase.unlockJewel).ShowIn(row, "Price");
            SetActive(row, "Price", isAvailable);
            SetButtonAction(row, "Unlock", () => Ask(phrase, roleId, withJewels: false, row.Find<Button>("Unlock")!));
        }
    }
}
