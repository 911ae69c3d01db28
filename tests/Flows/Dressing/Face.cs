namespace Flows;

/// <summary>The player looks at the face from near, to shape it.</summary>
public sealed class Face : Flow
{
    public override async Task Play(Player player)
    {
        await Dressing.EnterRoom(player);
        await player.Click($"{Dressing.Figure}/Face");
        await player.Wait(1.5f);
    }
}
