using Game.Fight;

namespace Flows;

/// <summary>A game of the cup, in which points are at stake.</summary>
public sealed class ResultOfCup : Result
{
    protected override PlayType PlayType => PlayType.Cup;

    public override async Task Play(Player player)
    {
        await base.Play(player);
        Expect(player.Read("ViewResultNew/UIResultNew(Clone)/Panel/Score/Text") == "21600", "it shows the player's points");
    }
}
