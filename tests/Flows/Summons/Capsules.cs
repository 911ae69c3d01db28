using Game;

namespace Flows;

/// <summary>Leaves the capsule machines before the free capsule has opened, learns all the same what was in it, and comes back to look at them.</summary>
public sealed class Capsules : Summon
{
    const string Terrace = "UISummon(Clone)", Machines = $"{Terrace}/Pages/JiNengNiuDan";

    public override async Task Play(Player player)
    {
        await Open(player);
        await player.Click($"{Terrace}/Hub/Lables/JiNengNiuDan");
        await player.Click($"{Machines}/Machine/3/FreeBtn");
        await player.Until(() => !player.Sees($"{Machines}/Machine/3/FreeBtn"), "the capsule is on its way");
        await player.Click($"{Terrace}/Hub/CloseButton");
        await player.Click("UIAddItem(Clone)/Panel/Close");

        ScreenManager.Instance.CreateMenu(UIPath.UI_Summon);
        await player.Click($"{Terrace}/Hub/Lables/JiNengNiuDan");
        await player.Until(() => player.Sees(Machines), "the machines are there");
        await player.Wait(2);
    }
}
