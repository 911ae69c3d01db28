namespace Flows;

/// <summary>The player looks at the clothes that bring luck.</summary>
public sealed class ClothesBook : DressingRoom
{
    public override async Task Play(Player player)
    {
        await Enter(player, "ClothesBook", self => self.Record.ClothingId.AddRange([2515, 2016, 2611, 2215]));
        await player.Wait(1);
    }
}
