namespace Flows;

/// <summary>A running game on the player's turn, with a play chosen.</summary>
public sealed class Table : Flow
{
    const string Control = "UIFight(Clone)/Control";

    public override async Task Play(Player player)
    {
        await player.SitDown("銀杏茶客");
        await player.Until(() => player.IsOnTurn, "it is the player's turn");
        while (!player.CanClick($"{Control}/BaseRight/Da"))
            await Pass();
        await player.Click($"{Control}/BaseRight/Da");
        await player.Until(() => player.Sees("UIExplain(Clone)"), "the table says why nothing is played");
        await player.ChoosePlay();
        await player.Wait(5);

        async Task Pass()
        {
            await player.TakeHint();
            await player.Until(() => player.IsOnTurn, "it is the player's turn again");
        }
    }
}
