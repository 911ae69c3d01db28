using Game;

namespace Flows;

/// <summary>The accounts were damaged: the first screen says so and where they lie, then the game begins.</summary>
public sealed class DamagedAccounts : Flow
{
    public override async Task Play(Player player)
    {
        Config.DamagedAccounts = "/home/ming/Ginkgo/practice/accounts-20261024-193000-000.db";
        await player.StartGame();
        await player.Until(() => player.CanClick("UITip(Clone)/Yes"), "the accounts are told of");
        await player.Wait(1);
    }
}
