namespace Flows;

/// <summary>A running game at the table in space, with guests who have played and hold their cards, and a play chosen.</summary>
public sealed class Table3d : Flow
{
    public override async Task Play(Player player)
    {
        await player.SitDown("銀杏茶客", isFlat: false);
        await player.Wait(12);
        await player.ChoosePlay();
        await player.Wait(1);
    }
}
