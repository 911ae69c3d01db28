namespace Flows;

/// <summary>The old master gives up while the player looks on.</summary>
public sealed class BossBeaten : Boss
{
    public override async Task Play(Player player)
    {
        await Open(player);
        var hall = player.Server.Hall;
        hall.Post(() => hall.Master.Note(hall.Accounts.FindByAccount("銀杏茶客")!, hall.Master.Life));
        await player.Until(() => player.Sees($"{Window}/Defeat"), "he has given up");
        await player.Wait(2);
    }
}
