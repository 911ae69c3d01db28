namespace Game.Hall;

/// <summary>Shows friends on rows made from the template "PresentRow".</summary>
static class PresentRow
{
    public static void Show(SceneObject row, FriendMessage.MsgFriendEntry friend)
    {
        PlayerKit.SetHead(row.Find("Head")!, friend.FriendIoc, friend.FriendRole, friend.UseHeadBoxId);
        row.SetPlainText("Name", friend.FriendName);
        row.SetPlainText("Id", friend.FriendId);
    }
}
