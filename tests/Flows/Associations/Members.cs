namespace Flows;

/// <summary>An officer looks at a member whose post could change.</summary>
public sealed class Members : AssociationFlow
{
    public override async Task Play(Player player)
    {
        await Enter(player);
        await OpenHouse(player);
        await player.Click($"{Root}/Lables/Member");
        await player.Click($"{Root}/Pages/Member/Pages/Member/Scroll View/Viewport/Content/cell_4/FuncBtn");
        await player.Wait(1);
    }
}
