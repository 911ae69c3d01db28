using Game.Data;

namespace Game.Hall;

/// <summary>Shows one thing with its story. Things of the bag can be used here, and one of several gifts taken.</summary>
public sealed class ViewItemData : PopWindowBase
{
    const float Height = 316, HeightWithButton = 364;

    GameItemData itemData = new() { m_Quality = 1 };

    /// <summary>The box out of which the thing can be taken; 0 for things that are only looked at or used.</summary>
    int _giftId;

    int needed;
    bool hasButton;

    public override bool NeedEffectBG => false;

    Button UseButton => SceneObject.Find<Button>("Panel/UseFunc")!;

    string UseLabel => _giftId == 0 ? "使用" : "獲得";

    /// <summary>Why the thing can't be used yet, or not be taken: a level, the time left, or that the player has it. Else null.</summary>
    string? Condition
    {
        get
        {
            if (_giftId != 0)
            {
                return ItemUse.IsUseless(_giftId, itemData)
                    ? Tool.GetFont(itemData.m_Type == ItemType.DATA_JSON_TYPE_ROLE ? "已在樓裏" : "已擁有")
                    : null;
            }
            if (needed == 0)
                return null;
            if (itemData.m_FunType == ItemFunction.FromLevel)
                return LocalPlayerData.player!.Lv < needed ? $"Lv <{needed.ToString()}{TextLanguage.Choose("级", "級")}" : null;
            var left = TimeSpan.FromDays(needed) - ServerTimeManager.Since(itemData.m_CreateTime);
            return itemData.m_FunType == ItemFunction.FromDay && left >= TimeSpan.Zero
                ? Tool.TimeToString((long)left.Value.TotalSeconds)
                : null;
        }
    }

    /// <param name="count">How many there are; for cards their level, for effects their days.</param>
    public static void ShowItemDetail(int type, int id, long count, bool isShowUse) => ShowPropDetail(type switch
    {
        ItemType.DATA_JSON_TYPE_SKILL_CARD => ItemKit.TranslateItemData(type, id, 0, (int)count, 0),
        ItemType.DATA_JSON_TYPE_BUFF => ItemKit.TranslateItemData(type, id, 0, 0, (int)count),
        _ => ItemKit.TranslateItemData(type, id, count, 0, 0),
    }, isShowUse);

    /// <summary>Shows the first reward of a list in the form of the tables.</summary>
    public static void ShowItemDetail(string json) => ShowPropDetail(ItemKit.TranslateItemsData(json).FirstOrDefault(), isShowUse: false);

    /// <summary>Shows a thing with everything that is known of it. Boxes open their own window.</summary>
    public static void ShowPropDetail(GameItemData? data, bool isShowUse)
    {
        if (ViewBoxItemData.IsBox(data))
            ViewBoxItemData.ShowBoxItemDetail(data, isShowUse: false);
        else
            CreateDetail(data, isShowUse && data is { m_Type: ItemType.DATA_JSON_TYPE_ITEM, m_CanUse: > 0, m_Count: > 0 }, giftId: 0);
    }

    /// <summary>Shows one of the things in a box, which the player may take.</summary>
    public static void ShowDetailAndGetAwards(int giftId, GameItemData data) => CreateDetail(data, showButton: true, giftId);

    static void CreateDetail(GameItemData? data, bool showButton, int giftId)
    {
        if (data == null || ScreenManager.Instance.CreateMenu<ViewItemData>("ItemData") is not { } window)
            return;
        Globle.AudioManager.PlaySound("Menu");
        window.itemData = data;
        window.hasButton = showButton;
        window._giftId = giftId;
    }

    protected override void Started()
    {
        base.Started();
        if (itemData.m_Type == ItemType.DATA_JSON_TYPE_ITEM)
            needed = ItemScript.Of(itemData.m_Id).Needed;
        SetText("Panel/Title/Text", itemData.m_Type == ItemType.DATA_JSON_TYPE_SKILLDATA ? "技能詳情" : "物品詳情");
        SetText("Panel/ItemInfo/Name", itemData.m_Name);
        SetPlainText("Panel/ItemInfo/Count", itemData.m_Count > 0 ? itemData.m_Info : "");
        ItemKit.SetQualityTag(SceneObject.Find("Panel/ItemInfo/Quality")!, itemData.m_Quality);
        SetText("Panel/Scroll View/Viewport/Content/Explain", Halo + itemData.m_Desc);
        ItemKit.SetItemPropData(SceneObject.Find("Panel/Item")!, itemData);
        SetActive(SceneObject, "Panel/Item/num", false);
        SceneObject.Find<RectTransform>("Panel")!.ResizeHeight(hasButton ? HeightWithButton : Height);
        SetText("Panel/UseFunc/Text", UseLabel);
        RegistButtonAction("Panel/UseFunc", OnClickUse);
        RegistButtonAction("Panel/Condition", OnClickUse);
        ShowCondition();
        if (Condition != null)
            ILInvokeRepeating(ShowCondition, 1, 1);
    }

    /// <summary>What a garment does for whoever wears it.</summary>
    string Halo =>
        itemData.m_Type == ItemType.DATA_JSON_TYPE_CLOTHING
        && DataManager.Instance.RoleClothesTable.TryGetValue(itemData.m_Id, out var garment)
        && DataManager.Instance.SkillTable.TryGetValue(garment.skillId, out var skill)
            ? $"<color=#BAE3FF>[{TextLanguage.Choose("光环效果", "光環效果")}]\n{skill.explain}</color>\n"
            : "";

    /// <summary>As long as something is missing, a grey button names it, and takes clicks, too.</summary>
    void ShowCondition()
    {
        var condition = Condition;
        SetPlainText("Panel/Condition/Text", condition ?? "");
        SetActive(SceneObject, "Panel/Condition", hasButton && condition != null);
        SetActive(SceneObject, "Panel/UseFunc", hasButton && condition == null);
        if (condition == null)
            ILCancelInvoke();
    }

    void OnClickUse()
    {
        if (_giftId != 0)
        {
            ItemUse.Choose(_giftId, 1, itemData.m_Id, this, UseButton, CloseAndShow);
            return;
        }
        switch (itemData.m_FunType)
        {
            case ItemFunction.Experience:
                Close();
                ScreenManager.Instance.CreateMenu(UIPath.UI_PropSystem);
                break;
            case ItemFunction.OtherFigure:
                Close();
                AskForOtherFigure(itemData.m_Id);
                break;
            case ItemFunction.Choice:
                Close();
                ViewMultiChoice.ShowMultiChoice(itemData.m_Id,
                    ItemScript.Of(itemData.m_Id).Gifts.Select(ItemKit.TranslateItemData).OfType<GameItemData>());
                break;
            default:
                if (Condition is { } condition)
                {
                    var reason = Tool.GetFont(itemData.m_FunType == ItemFunction.FromLevel ? "领取条件不满足,等级:" : "领取条件不满足,剩余时间：");
                    PWTool.ShowMinTips(reason + condition, canRepeat: true);
                }
                else
                {
                    ItemUse.Use(itemData.m_Id, 1, this, UseButton, CloseAndShow);
                }
                break;
        }
    }

    void CloseAndShow(Action show)
    {
        Close();
        show();
    }

    /// <summary>The question outlives the window; whether the thing is still there, the server knows.</summary>
    static void AskForOtherFigure(int item)
    {
        ScreenManager.Instance.FindMenu<ViewBagSystem>()?.Close();
        PWTool.ShowTips("請確認是否更換性別，更換後將不能穿戴當前性別已購買的裝扮服飾",
            Alignment.MiddleCenter, canClickBack: true, hideClose: false,
            new BtnInfo { tagStr = "取消", btColorStr = PWTool.Btn_Red },
            new BtnInfo { tagStr = "確定", func = () => ItemUse.Use(item, 1) });
    }
}
