/*
 * Asks for recommended players on opening and for one player by id or name on demand, and lists
 * those with whom the player has no relation yet. Answers arrive as news from FriendManager in
 * OnFriendEvent, which hands them to Show. Show keeps the last answer in mFindArray, so a changed
 * relation can be drawn without asking again.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>Introduces some who are in the house, and finds anybody by id or name.</summary>
public sealed class ViewAddFriend : IL_UIWindow
{
    IReadOnlyList<FriendMessage.MsgRecommendedData> mFindArray = [];

    protected override void Started()
    {
        base.Started();
        var field = SceneObject.Find<InputField>("Input/InputField")!;
        RegistButtonAction("Input/Find", Find);
        field.OnSubmit.Add(_ => Find());
        FriendManager.Listen(this, OnFriendEvent);
        FriendManager.GetRecommendeds();

        void Find() => Pending.Send<FriendMessage.GetSearchFriendResp_4206>(
            new FriendMessage.GetSearchFriendReq_4206 { IdOrName = field.Content }, SceneObject.Find<Button>("Input/Find"));
    }

    void OnFriendEvent(DataEvent change, object? answer)
    {
        switch (answer)
        {
            case FriendMessage.GetRecommendedsResp_4205 recommended:
                // Entries with role 0 are passed over, as in the search below, where the player's
                // own id gives an empty list too.
                Show([.. recommended.MsgRecommendedData.Where(player => player.PlayerRole != 0)]);
                break;
            case FriendMessage.GetSearchFriendResp_4206 { MsgRecommendedData: { } found }:
                Show(found.PlayerRole == 0 || found.PlayerId == LocalPlayerData.id ? [] : [found]);
                break;
            case FriendMessage.GetSearchFriendResp_4206:
                Show([]);
                PWTool.ShowMinTips(Data.TextLanguage.Choose("该玩家不存在", "該玩家不存在"), canRepeat: true);
                break;
            case FriendMessage.AddConcernResp_4202 or FriendMessage.AddBlacklistResp_4203 or FriendMessage.RemoveRelationResp_4204:
                // mFindArray holds the answer before the filter for strangers, so whoever was just
                // followed drops out of the rows and comes back once the relation is removed.
                Show(mFindArray);
                break;
        }
    }

    void Show(IReadOnlyList<FriendMessage.MsgRecommendedData> players)
    {
        mFindArray = players;
        Rows.Fill(SceneObject.Find("Players")!,
            players.Where(player => player.PlayerId != LocalPlayerData.id
                && FriendManager.GetFriendType(player.PlayerId) == RelationType.Stranger),
            (player, row) =>
            {
                PlayerRow.Show(row, player.PlayerId, player.PlayerName, player.PlayerIoc, player.PlayerRole, player.UseHeadBoxId);
                RegistButtonAction(row, "Add", () => FriendManager.Follow(player.PlayerId, row.Find<Button>("Add")));
            });
    }
}
