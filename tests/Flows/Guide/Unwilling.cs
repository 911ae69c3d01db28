using Game.Data;

namespace Flows;

/// <summary>
/// A newcomer leaves wherever the hand leads to.
/// The tour asks again, then lets them go, and praises nobody for what they haven't done.
/// </summary>
public sealed class Unwilling : Flow
{
    const string Guest = "旺角美姐";
    const int Fragments = 11015, Card = 301;

    public override async Task Play(Player player)
    {
        await player.StartGame();
        Guide.KeepTour(player, Guest, stage: 1);
        var hall = player.Server.Hall;
        hall.Post(() => hall.Ledger.Give(hall.Accounts.FindByAccount(Guest)!,
            Reward.Item(Fragments, 20), new(ItemType.DATA_JSON_TYPE_SKILL_CARD, Card, 1)));
        await player.LogIn(Guest);
        await player.Until(() => player.Sees("UIPlayerGuide(Clone)"), "the tour is there");
        var words = await FirstEvening.FollowTour(player, times: 4);
        foreach (var said in (string[])["未讀來信", "你的同伴炳哥", "神奇扭蛋機", "佩戴技能", "寵物系統", "召喚門已開"])
            Expect(words.Contains(said), $"the player has been asked for all, also for {said}");
        Expect(!words.Contains("第一張名帖"), "nobody praises a call that nobody has made");
    }
}
