/*
 * Shows a friend's wish and buys the wished piece for that friend. OnShowGivePanel stores whom and
 * what, which the button and the listener from Created read later. The listener closes the window
 * once the friend's record no longer holds this wish as open.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>Offers to grant the wish that the player has seen on somebody's card.</summary>
public sealed class ViewWishGivePanel : IL_UIBase
{
    const string Panel = "GivingPanel/Panel";

    string _playerId = "";
    RoleClothingData? _curCloth;

    public void OnShowGivePanel(int clothId, PlayerMessage.MsgOhterPlayer friend)
    {
        SetActive(SceneObject, "GivingPanel", true);
        _playerId = friend.Id;
        // An id that the table lacks gives null: the item is hidden, and the button answers with a
        // message instead of buying.
        _curCloth = DataManager.Instance.RoleClothesTable.GetValueOrDefault(clothId);
        PlayerKit.SetHead(SceneObject.Find($"{Panel}/Head")!, friend.Ioc, friend.MsgRole?.Id ?? friend.CreateRoleId, friend.UseHeadBoxId);
        SetPlainText($"{Panel}/Name", friend.Name);
        SetActive(SceneObject, $"{Panel}/Item", _curCloth != null);
        if (_curCloth != null)
            WishCard.ShowGoods(SceneObject.Find($"{Panel}/Item")!, _curCloth, isAlone: true);
    }

    protected override void Created()
    {
        base.Created();
        RegistButtonAction($"{Panel}/CloseBtn", GetComponent<ViewWishSystem>()!.Close);
        RegistButtonAction($"{Panel}/GivingBtn", GivingBtnOnClick);
        PlayerManager.Listen(this, (_, news) =>
        {
            // RecordOf yields null for news without a record of this friend, which leaves the
            // window open.
            if (PlayerManager.RecordOf(_playerId, news) is { } player && !player.WishData.Any(IsOffered))
                GetComponent<ViewWishSystem>()!.Close();
        });
    }

    /// <summary>
    /// A wish counts as open while its PlayerId is empty. Without a _curCloth the comparison is
    /// with null and no wish matches.
    /// </summary>
    bool IsOffered(PlayerMessage.MsgWishData wish) => wish.PlayerId == "" && wish.ClothingId == _curCloth?.id;

    void GivingBtnOnClick()
    {
        if (_curCloth is not { } row || _playerId == "")
            PWTool.ShowMinTips("願望清單無效！", canRepeat: true);
        else
            ViewWishSystem.OnBuyItem([row], _playerId, SceneObject.Find<Button>($"{Panel}/GivingBtn"));
    }
}
