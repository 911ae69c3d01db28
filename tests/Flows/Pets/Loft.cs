using Practice.Yard;

namespace Flows;

/// <summary>Looks at the eggs in the warm loft: one is ripe, two need their time, and a nest is free.</summary>
public class Loft : Flow
{
    protected const string Page = "UIPetHatchPanel(Clone)/Panel", Nests = $"{Page}/Panel";

    public override async Task Play(Player player)
    {
        await Open(player);
        await player.Wait(1);
    }

    protected static async Task Open(Player player)
    {
        await Kennel.Enter(player);
        player.Server.Hall.Post(() => LayEggs(player.Server.Hall));
        await player.Click("UIMainInterface(Clone)/BaseButton/BaseLayout/Layout/Pet");
        await player.Click("UIPetPanel(Clone)/Panel/Bottom/FuHua");
        await player.Until(() => player.Sees($"{Nests}/0/Broke"), "somebody knocks in the first nest");
    }

    static void LayEggs(Practice.Hall.HallLoop hall)
    {
        var nests = hall.Accounts.FindByAccount(Kennel.Guest)!.State<Nests>();
        nests[0] = new(4, hall.Now);
        nests[1] = new(3, hall.Now + 5_020_000);
        nests[2] = new(2, hall.Now + 725_000);
    }
}
