/*
 * Lists a person's voters by place, in the order in which the caller hands them over, with the
 * votes under the person's own name left out.
 */
using Google.Protobuf.Collections;

namespace Game.Hall;

/// <summary>Who has voted for somebody, and how often.</summary>
public sealed class ViewVoteList : PopWindowBase
{
    IReadOnlyList<PlayerMessage.MsgShowVoite> mVoteData = [];

    public override bool NeedEffectBG => false;

    public static void ShowVoteList(string playerId, string playerName, RepeatedField<PlayerMessage.MsgShowVoite> listData) =>
        ScreenManager.Instance.CreateMenu<ViewVoteList>(UIPath.UI_VoteList)?.SetVoteData(playerName, listData);

    /// <summary>What people give themselves isn't listed.</summary>
    void SetVoteData(string playerName, RepeatedField<PlayerMessage.MsgShowVoite> listData)
    {
        mVoteData = [.. listData.Where(vote => vote.Name != playerName)];
        // Asks for the unfiltered list: if all votes are the person's own, no rows remain and this
        // text explains why, while a list that came empty keeps the window's own text.
        if (listData.Count > 0)
            SetText("Panel/Ranking/Empty", "還沒有別人投票。");
        SceneObject.Find<UIScrollControl>("Panel/Ranking")!.Open(mVoteData.Count, (index, cell) =>
        {
            var vote = mVoteData[index];
            cell.SetPlainText("Name", vote.Name);
            cell.SetPlainText("Value", $"{vote.Num}");
            PlayerKit.SetHead(cell.Find("Head")!, vote.Ioc, vote.RoleId, vote.UseHeadBoxId);
            PlayerRow.ShowPlace(cell, index + 1);
        });
    }
}
