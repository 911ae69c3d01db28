namespace Flows;

/// <summary>The player looks at the hairdos and chooses a colour.</summary>
public sealed class Hair : Flow
{
    public override async Task Play(Player player)
    {
        await Dressing.EnterRoom(player);
        await player.Click($"{Dressing.Figure}/Hair");
        await player.Wait(1.5f);
        await player.Drag($"{Dressing.Editor}/RightPanel/Tools/ColorPicker/Picker", new(60, 10));
        await player.Wait(.5f);
    }
}
