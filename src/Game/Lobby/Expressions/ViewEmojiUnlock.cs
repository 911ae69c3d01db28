namespace Game.Hall;

/// <summary>The emoji that come with a companion, and what they cost.</summary>
public sealed class ViewEmojiUnlock : IL_UIWindow
{
    const float EffectTime = 2;

    int selectEmojiId;

    /// <summary>Whose emoji; set before the window opens.</summary>
    public static int roleId { get; set; }

    protected override void Started()
    {
        base.Started();
        RegistButtonAction("Close", Close);
        Show();
        RoleManager.OnDataEvent += OnRoleEvent;
        AtEnd(() => RoleManager.OnDataEvent -= OnRoleEvent);
    }

    void Show()
    {
        var list = SceneObject.Find("Emoji/Viewport/Content")!;
        DestroyChild(list, 1);
        var role = RoleManager.GetRole(roleId);
        foreach (var emoji in DataManager.Instance.RoleEmojiTable.Values.Where(emoji => emoji.roleId == roleId))
        {
            var row = list.Transform.GetChild(0).SceneObject.Clone(list.Transform);
            row.IsActive = true;
            SetImage(row, "Icon", emoji.emoji);
            SetText(row, "Text", $"角色{emoji.roleStar}星");
            var isUnlocked = role?.UnlockEmoji.Contains(emoji.id) == true;
            var isAvailable = role != null && !isUnlocked && role.Star >= emoji.roleStar;
            SetActive(row, "State", !isAvailable);
            SetText(row, "State", isUnlocked ? "已解鎖" : "未解鎖");
            SetActive(row, "Unlock", isAvailable);
            new UnlockPrice(emoji.unlockMoney, emoji.unlockJewel).ShowIn(row, "Price");
            SetButtonAction(row, "Unlock", () => Unlock(emoji, row.Find<Button>("Unlock")!));
        }
    }

    void Unlock(Data.EmojiData emoji, Button button)
    {
        var price = new UnlockPrice(emoji.unlockMoney, emoji.unlockJewel);
        if (!price.IsGoldEnough || !price.AreJewelsEnough)
        {
            PWTool.ShowMinTips(price.IsGoldEnough ? "鑽石不足" : "金幣不足", canRepeat: true);
            return;
        }
        selectEmojiId = emoji.id;
        Pending.Send<PlayerMessage.UnlockEmojiResp_1106>(new PlayerMessage.UnlockEmojiReq_1106 { RoleId = roleId, EmojiId = emoji.id, IsCostJewel = price.TakesJewelsForGold }, button);
    }

    void OnRoleEvent(DataEvent change, object? news)
    {
        if (change != DataEvent.OnUnLockEmoji)
            return;
        Show();
        // The figure learns it, too, with an answer of its own.
        if (selectEmojiId == 0 || GetILComponent<ViewEmojiUnlockEffect>(AssetManage.Instance.LoadSceneObject("UIEmojiUnlockEffect")) is not { } effect)
            return;
        effect.SetData(selectEmojiId);
        effect.After(EffectTime, effect.Close);
        selectEmojiId = 0;
    }
}
