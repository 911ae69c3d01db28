namespace Flows;

/// <summary>Who has voted for the pipa player.</summary>
public sealed class Votes : EventFlow
{
    public override async Task Play(Player player)
    {
        SetClock(festival.AddDays(3));
        await player.EnterLobby(Guest);
        PlayerKit.ShowPersionMessage("C00000012");
        await player.Wait(2);
        await player.Click("UIPersionSystem(Clone)/Panel/Label/Gift");
        await player.Click("UIPersionSystem(Clone)/Panel/Page/Gift/Charm/Votes");
        await player.Until(() => player.Sees("UIVoteList(Clone)/Panel/Ranking"), "the list is there");
        await player.Wait(2);
    }
}
