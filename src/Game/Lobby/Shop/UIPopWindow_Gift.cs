/*
 * Lists the followed friends, remembers the id of the one tapped and hands it to Cashier.Order
 * together with itemId. Friend events rebuild the whole list through AddFriend, while a tap only
 * redraws the rows, so the choice lives in selectFriendId and not in a row. Whoever opens the
 * window must set itemId before Ensure is pressed.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>Lets the player choose a friend, for whom goods are then ordered.</summary>
public sealed class UIPopWindow_Gift : PopWindowBase
{
    /// <summary>The window is as high as its rows need, but neither flat nor higher than the screen.</summary>
    const int FewestRows = 3, MostRows = 5;
    const float RowHeight = 86, AroundRows = 174;

    FriendMessage.MsgFriendEntry[] friends = [];
    string selectFriendId = "";

    public int itemId { get; set; }

    public override bool NeedEffectBG => false;

    protected override void Created()
    {
        base.Created();
        RegistButtonAction("Panel/Ensure", Send);
        FriendManager.Listen(this, OnFriendEvent);
        AddFriend();
    }

    void AddFriend()
    {
        friends = [.. FriendManager.GetFriends().Where(friend => friend.Type == RelationType.Followed)];
        SetActive(SceneObject, "Panel/TipstTxt", friends.Length == 0);
        // An empty list still gets three rows, 174 + 86 * 3 = 432 high; eight friends get five,
        // 604.
        SceneObject.Find<RectTransform>("Panel")!.ResizeHeight(AroundRows + RowHeight * Math.Clamp(friends.Length, FewestRows, MostRows));
        SceneObject.Find<UIScrollControl>("Panel/Gifts")!.Open(friends.Length, (index, row) =>
        {
            var friend = friends[index];
            PlayerKit.SetHead(row.Find("Head")!, friend.FriendIoc, friend.FriendRole, friend.UseHeadBoxId);
            SetPlainText(row, "Name", friend.FriendName);
            SetActive(row, "Select", friend.FriendId == selectFriendId);
            RegistButtonAction(row, "", () =>
            {
                selectFriendId = friend.FriendId;
                SceneObject.Find<UIScrollControl>("Panel/Gifts")!.RefreshLayoutUI();
            });
        }, isInit: false);
    }

    void OnFriendEvent(DataEvent change, object? data)
    {
        if (change is DataEvent.OnFriendGet or DataEvent.OnFriendAdd or DataEvent.OnFriendCancel)
            AddFriend();
    }

    void Send()
    {
        // Looks for the id in the present list instead of testing for an empty one, because a
        // friend event may have removed the chosen friend since the tap.
        if (!Array.Exists(friends, friend => friend.FriendId == selectFriendId))
        {
            PWTool.ShowMinTips("請選擇贈送的好友", canRepeat: true);
            return;
        }
        Cashier.Order(itemId, selectFriendId);
        Close();
    }
}
