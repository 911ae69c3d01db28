namespace Flows;

/// <summary>Red packets fall through the lobby.</summary>
public sealed class RainLobby : EventFlow
{
    public override async Task Play(Player player)
    {
        await EnterFestival(player);
        await player.Until(() => player.Sees("UIMainInterface(Clone)/TopRightPart/RedPocket/Time"), "the sign counts");
        await player.Wait(8);
    }
}
