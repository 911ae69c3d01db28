/*
 * Shows the won result with a real regular among the others, adds them from their card, and then
 * keeps a picture. Enter asks the server for recommended players and stores the first one's id
 * before the base class reads Others to build the result.
 */
using Game;
using Game.Data;

namespace Flows;

/// <summary>After a win the player keeps a regular as a friend, and a photo of the result.</summary>
public sealed class Keepsakes : Result
{
    const string Screen = "UIResultNew(Clone)/Panel";

    string regular = "";

    protected override string[] Others => ["1", "2", regular];

    protected override async Task Enter(Player player)
    {
        await base.Enter(player);
        // Listens before the request goes out, so that the answer can't be missed. Other events
        // leave the id as it was.
        void Take(DataEvent change, object? data) =>
            regular = data is FriendMessage.GetRecommendedsResp_4205 answer ? answer.MsgRecommendedData[0].PlayerId : regular;
        FriendManager.OnDataEvent += Take;
        FriendManager.GetRecommendeds();
        await player.Until(() => regular != "", "somebody is in");
        FriendManager.OnDataEvent -= Take;
    }

    public override async Task Play(Player player)
    {
        await base.Play(player);
        // The cards run against the order of Others: place 0 shows the last entry, the regular,
        // and place 1 the "2" in the middle.
        await player.Click($"{Screen}/Other/0/Add");
        await player.Until(() => FriendManager.GetFriendType(regular) == RelationType.Followed, "the regular is a friend");
        // Nobody has this number, so the server refuses.
        await player.Click($"{Screen}/Other/1/Add");
        Expect(!player.Sees($"{Screen}/Other/1/Add"), "the button goes at once");
        await player.Until(() => player.Sees($"{Screen}/Other/1/Add"), "a refusal brings it back");
        Expect(!player.Sees($"{Screen}/Other/0/Add"), "a friend can't be added again");

        player.TakePicture();
        await player.Click($"{Screen}/FuncRoot/FuncBtn4");
        await player.Until(() => player.Sees("PracticeSlip(Clone)/Panel/Photo"), "the host shows where the photo is");
        // Just one file may be there, so the folder has to be without pictures when the flow
        // starts.
        Expect(Directory.GetFiles(Pictures).Length == 1, "it is there");
    }
}
