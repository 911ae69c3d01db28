namespace Flows;

/// <summary>The player sees what a game has cost the old master.</summary>
public sealed class BossResult : BossTable
{
    public override async Task Play(Player player)
    {
        await base.Play(player);
        while (!player.Sees(Result))
        {
            if (player.IsOnTurn)
                await player.TakeHint();
            await player.Wait(.2f);
        }
        await player.Wait(8);
    }
}
