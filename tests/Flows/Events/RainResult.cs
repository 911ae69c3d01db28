using Ginkgo;

namespace Flows;

/// <summary>Half a minute of rain is over.</summary>
public sealed class RainResult : EventFlow
{
    const string Page = "UIRedPocket(Clone)/Panel";

    public override async Task Play(Player player)
    {
        await EnterFestival(player);
        ViewRedPocket.OpenPage();
        await BeginRain(player);
        while (!player.Sees($"{Page}/ResultPanel"))
        {
            var packets = player.Find<RectTransform>($"{Page}/GamePanel/BagRoot").Children.ToArray();
            foreach (var packet in packets.Where(packet => packet.SceneObject.Find("Falling/Icon") is { IsShown: true }))
                packet.SceneObject.Find<Game.UITrigger>("Falling/Icon")!.onClickDown!(packet.SceneObject);
            await player.Wait(1);
        }
        await player.Wait(2);
    }
}
