using Game.Data;

namespace Game.Hall;

/// <summary>Friends who wish for clothes; beside them the wishes of the chosen one, which can be granted.</summary>
public sealed class FriendsWishes : IL_UIBase
{
    const string Sheet = "Friends/SureFriendGive", List = "Friends/List/ScrollView";

    readonly List<RoleClothingData> _needBuy = [];
    List<FriendMessage.MsgFriendEntry> friends = [];
    string _playerId = "";

    /// <summary>The page is opened, or a present has been given: nothing is chosen.</summary>
    public void Begin()
    {
        _needBuy.Clear();
        RefreshFriendWishData();
    }

    /// <summary>Lists whoever has an open wish. The chosen friend stays chosen as long as they are among them.</summary>
    public void RefreshFriendWishData()
    {
        friends = [.. FriendManager.GetFriends().Where(friend => friend.Type != RelationType.Blacklisted && friend.WishData.Any(IsOpen))];
        var knowsNobody = FriendManager.GetFriends().All(friend => friend.Type == RelationType.Blacklisted);
        SetActive(SceneObject, "Empty", friends.Count == 0);
        SetActive(SceneObject, "Empty/TipstTxt", !knowsNobody);
        SetActive(SceneObject, "Empty/Nobody", knowsNobody);
        SetActive(SceneObject, "Friends", friends.Count > 0);
        if (friends.Count == 0)
            return;
        ShowFriendSendPanel(friends.Find(friend => friend.FriendId == _playerId) ?? friends[0]);
        SceneObject.Find<UIScrollControl>(List)!.Open(friends.Count, ShowFriend, isInit: false);
    }

    protected override void Created()
    {
        base.Created();
        RegistButtonAction($"{Sheet}/Btn_SureGive", OnSendClick);
        FriendManager.Listen(this, OnFriendEvent);
        PlayerManager.Listen(this, (_, _) => UpdateSendFriendCostText());
    }

    static bool IsOpen(PlayerMessage.MsgWishData wish) =>
        wish.PlayerId == "" && DataManager.Instance.RoleClothesTable.ContainsKey(wish.ClothingId);

    void OnFriendEvent(DataEvent change, object? data)
    {
        if (SceneObject.IsActive)
            RefreshFriendWishData();
    }

    void ShowFriend(int index, SceneObject row)
    {
        var friend = friends[index];
        PresentRow.Show(row, friend);
        SetActive(row, "Select", friend.FriendId == _playerId);
        RegistButtonAction(row, "", () =>
        {
            ShowFriendSendPanel(friend);
            SceneObject.Find<UIScrollControl>(List)!.RefreshLayoutUI();
        });
    }

    void ShowFriendSendPanel(FriendMessage.MsgFriendEntry friend)
    {
        var open = friend.WishData.Where(IsOpen).Select(wish => wish.ClothingId).ToList();
        _needBuy.RemoveAll(row => friend.FriendId != _playerId || !open.Contains(row.id));
        _playerId = friend.FriendId;
        var sheet = SceneObject.Find(Sheet)!;
        PlayerKit.SetHead(sheet.Find("Head")!, friend.FriendIoc, friend.FriendRole, friend.UseHeadBoxId);
        SetText(sheet, "Name", $"{Tool.InRichText(friend.FriendName)}的<color=red>{TextLanguage.Choose("心愿", "心願")}</color>");
        for (var place = 0; place < WishList.Places; place++)
        {
            var card = sheet.Find($"{place}")!;
            var wish = friend.WishData.ElementAtOrDefault(place);
            card.IsActive = wish != null && DataManager.Instance.RoleClothesTable.ContainsKey(wish.ClothingId);
            if (card.IsActive)
                ShowWish(card, DataManager.Instance.RoleClothesTable[wish!.ClothingId], IsOpen(wish));
        }
        UpdateSendFriendCostText();
    }

    void ShowWish(SceneObject card, RoleClothingData row, bool isOpen)
    {
        WishCard.Show(card, row, _needBuy.Contains(row));
        SetText(card, "Name", row.name);
        SetActive(card, "Existing", !isOpen);
        SetActive(card, "Price", isOpen);
        ItemKit.SetPale(card.Find("Cell")!, !isOpen);
        card.GetComponent<Button>()!.Enabled = isOpen;
        RegistButtonAction(card, "", () =>
        {
            if (!_needBuy.Remove(row))
                _needBuy.Add(row);
            ClothCard.Mark(card, _needBuy.Contains(row));
            UpdateSendFriendCostText();
        });
    }

    void UpdateSendFriendCostText() => ViewWishSystem.ShowPrice(SceneObject.Find($"{Sheet}/Sum")!, _needBuy);

    void OnSendClick()
    {
        if (_needBuy.Count == 0)
            PWTool.ShowMinTips("請選擇要贈送的服裝", canRepeat: true);
        else
            ViewWishSystem.OnBuyItem(_needBuy, _playerId, SceneObject.Find<Button>($"{Sheet}/Btn_SureGive"));
    }
}
