/*
 * Lists the relations of type Blacklisted. The Remove button only sends the request; the row goes
 * when FriendManager has dropped the entry and tells OnFriendCancel, upon which Show fills the
 * list again from the manager's current relations.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>Those whom the player has shut out, each with the way back.</summary>
public sealed class ViewBlackBook : IL_UIWindow
{
    protected override void Started()
    {
        base.Started();
        Show();
        FriendManager.Listen(this, OnFriendEvent);
    }

    void OnFriendEvent(DataEvent change, object? answer)
    {
        if (change != DataEvent.OnFriendCancel)
            return;
        Show();
        PWTool.ShowTips("操作成功");
    }

    void Show() => Rows.Fill(SceneObject.Find("Players")!,
        FriendManager.GetFriends().Where(friend => friend.Type == RelationType.Blacklisted), (player, row) =>
        {
            PlayerRow.Show(row, player.FriendId, player.FriendName, "", player.FriendRole, 0);
            RegistButtonAction(row, "Remove", () => FriendManager.Part(player.FriendId, row.Find<Button>("Remove")));
        });
}
