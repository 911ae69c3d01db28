namespace Flows;

/// <summary>At midnight the line breaks in place of the answer that tells of the new cup: it is asked for once more.</summary>
public sealed class CupBreaks() : Turn("cup")
{
    const int AskForCup = 5101;

    protected override async Task Reach(Player player, DateTimeOffset moment)
    {
        player.Provoke(Player.LostLine);
        player.Server.Hall.Post(() => player.Server.Hall.LoseAnswerTo(AskForCup));
        SetClock(moment);
        await player.LoseLine();
    }
}
