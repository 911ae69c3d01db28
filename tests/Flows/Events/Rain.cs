namespace Flows;

/// <summary>Red packets rain: the player catches some, and finds in the bag what the window has shown.</summary>
public sealed class Rain : EventFlow
{
    const string Page = "UIRedPocket(Clone)/Panel", Bags = $"{Page}/GamePanel/BagRoot";

    public override async Task Play(Player player)
    {
        await EnterFestival(player);
        ViewRedPocket.OpenPage();
        await BeginRain(player);
        await player.Until(() => player.Sees($"{Bags}/1") || player.Sees($"{Bags}/5") || player.Sees($"{Bags}/20"), "packets fall");
        await player.Wait(2);
    }
}
