/*
 * Lists the clothes that the player may still wish for and sends the chosen one to the server.
 * OnShowChoicePanel notes the place of the wish and calls ShowClothes, which gathers the rows and
 * opens the scroll list on them; the dropdown and a change of the owned clothes call it again. A
 * tap on a card only stores its id in _selectClothId, and OnOKClick sends that id together with
 * _targetPos.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>The player chooses something to wish for, which friends can then give.</summary>
public sealed class ViewChoiceWishPanel : IL_UIBase
{
    const string Panel = "WishPanel/Panel";

    /// <summary>
    /// The callbacks of the scroll list read this field by index, so whoever replaces it must open
    /// the list again with the new count.
    /// </summary>
    List<RoleClothingData> rows = [];
    int _targetPos, _selectClothId;
    Tab _curType;

    /// <summary>The kinds of clothes that one can wish for.</summary>
    public enum Tab
    {
        /// <summary>
        /// The dropdown's index is cast straight to Tab and a Tab indexes Options, so the order of
        /// the options must match these values, with 0 for everything.
        /// </summary>
        All,
        Shirt = ClothType.Shirt,
        Coat = ClothType.Coat,
        Trouser = ClothType.Trouser,
        Shoe = ClothType.Shoe,
        Decoration = ClothType.Decoration,
    }

    static PlayerMessage.MsgPlayer Player => LocalPlayerData.player!;

    Dropdown ClothesType => SceneObject.Find<Dropdown>($"{Panel}/ClothesType")!;

    public void OnShowChoicePanel(int pos)
    {
        SetActive(SceneObject, "WishPanel", true);
        _targetPos = pos;
        ShowClothes(Tab.All);
    }

    protected override void Created()
    {
        base.Created();
        ClothesType.Options = ["全部", "上衣", "外套", TextLanguage.Choose("下装", "下裝"), "鞋子", TextLanguage.Choose("饰品", "飾品")];
        ClothesType.OnValueChanged.Add(value => ShowClothes((Tab)value));
        RegistButtonAction($"{Panel}/CloseBtn", GetComponent<ViewWishSystem>()!.Close);
        RegistButtonAction($"{Panel}/OKBtn", OnOKClick);
        PlayerManager.OnFieldChanged += OnFieldChanged;
        // The event is static and would otherwise go on calling a panel that has ended.
        AtEnd(() => PlayerManager.OnFieldChanged -= OnFieldChanged);
    }

    void OnFieldChanged(int field, object? before)
    {
        // Owned clothes are left out of the rows, so a new one must vanish from the tab that is
        // open.
        if (field == PlayerMessage.MsgPlayer.ClothingIdFieldNumber)
            ShowClothes(_curType);
    }

    void ShowClothes(Tab type)
    {
        _curType = type;
        var wished = Player.WishData.Select(wish => wish.ClothingId).ToHashSet();
        rows =
        [
            .. DataManager.Instance.RoleClothesTable.Values.Where(row =>
                row.CanBeGiven && row.Fits(Player.CreateRoleId)
                && (type == Tab.All || row.type == (int)type)
                && !wished.Contains(row.id) && !OwnedClothes.Has(row.id)),
        ];
        SceneObject.Find<UIScrollControl>($"{Panel}/ScrollView")!.Open(rows.Count, (index, card) =>
        {
            WishCard.Show(card, rows[index], rows[index].id == _selectClothId);
            // It is a friend who pays.
            card.Find<Price>("Price")!.Show(rows[index].Price.Type, rows[index].Price.Num, isPaid: true);
            RegistButtonAction(card, "", () => OnSelectItem(rows[index]));
        });
        SetActive(SceneObject, $"{Panel}/TipstTxt", rows.Count == 0);
        // The name comes from the dropdown's own options: a type with the value 2 gives "暫無外套".
        SetText($"{Panel}/TipstTxt",
            type == Tab.All ? "已獲得全部服裝" : TextLanguage.Choose("暂无", "暫無") + ClothesType.Options[(int)type]);
    }

    void OnSelectItem(RoleClothingData row)
    {
        _selectClothId = row.id;
        SceneObject.Find<UIScrollControl>($"{Panel}/ScrollView")!.RefreshLayoutUI();
    }

    void OnOKClick()
    {
        // Zero is what the field starts with, and means that no card has been tapped yet.
        if (_selectClothId == 0)
        {
            PWTool.ShowMinTips("請選擇你要許願的道具", canRepeat: true);
        }
        else
        {
            var request = new PlayerMessage.WishInfoReq_1118 { ClothingId = _selectClothId, Pos = _targetPos };
            Pending.Send<PlayerMessage.WishInfoResp_1118>(request, SceneObject.Find<Button>($"{Panel}/OKBtn"));
        }
    }
}
