namespace Flows;

/// <summary>Who has voted for the pipa player.</summary>
public sealed class Votes : EventFlow
{
    public override async Task Play(Player player)
    {
        SetClock(festival.AddDays(3));
        await player.EnterLobby(Guest);
        ViewVoteList.ShowVoteList("1", Guest, [new PlayerMessage.MsgShowVoite { Name = Guest, Num = 3 }]);
        await player.Until(() => player.Says("UIVoteList(Clone)/Panel/Ranking/Empty", "還沒有別人投票。"),
            "own votes aren't listed, but have been given");
        await player.Click("UIVoteList(Clone)/Panel/Close");
        PlayerKit.ShowPersionMessage("C00000012");
        await player.Wait(2);
        await player.Click("UIPersionSystem(Clone)/Panel/Label/Gift");
        await player.Click("UIPersionSystem(Clone)/Panel/Page/Gift/Charm/Votes");
        await player.Until(() => player.Sees("UIVoteList(Clone)/Panel/Ranking"), "the list is there");
        await player.Wait(2);
    }
}
