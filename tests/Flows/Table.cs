namespace Flows;

/// <summary>A running game on the player's turn, with cards chosen.</summary>
public sealed class Table : Flow
{
    public override async Task Play(Player player)
    {
        await player.SitDown("銀杏茶客");
        await player.Wait(8);
    }
}
