using Game;

namespace Flows;

/// <summary>What a step of the season brings, beside what the better pass would bring.</summary>
public sealed class SeasonReward : Flow
{
    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        PWTool.ShowAwardsCard(Read("""[{"type":1,"id":1,"num":4000},{"type":2,"id":2,"num":15}]"""), Read("""
            [{"type":2,"id":2,"num":300},{"type":4,"id":10405,"num":5},{"type":1,"id":1,"num":20000},{"type":4,"id":10102,"num":3}]
            """));
        await player.Wait(3);
    }

    static IEnumerable<GameItemData> Read(string rewards) => ItemKit.TranslateItemsData(rewards).OfType<GameItemData>();
}
