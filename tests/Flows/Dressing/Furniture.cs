namespace Flows;

/// <summary>The player chooses another table for the games at which they are the host.</summary>
public sealed class Furniture : DressingRoom
{
    public override async Task Play(Player player)
    {
        await Enter(player, "MahjongData");
        await player.Click(await CardOf(player, "MahJongPanel", "竹節方桌"));
        await player.Wait(1);
    }
}
