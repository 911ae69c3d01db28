using Game;

namespace Flows;

/// <summary>
/// Leaves the capsule machines before the free capsule has opened, learns all the same what was in it,
/// and comes back for ten, which cost what the machine has named.
/// </summary>
public sealed class Capsules : Summon
{
    const string Terrace = "UISummon(Clone)", Machines = $"{Terrace}/Pages/JiNengNiuDan";
    const int Ticket = 10401;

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
        await player.Click($"{Machines}/Machine/3/Below/Label");
        var tickets = ItemManager.GetItemNumber(Ticket);
        var named = player.Read($"{Machines}/Machine/3/yaogan/Row/Price/1/Number");
        await player.Click($"{Machines}/Machine/3/yaogan");
        await player.Click("UIAddItem(Clone)/Panel/Close");
        Expect($"{tickets - ItemManager.GetItemNumber(Ticket)}" == named, "as many tickets have gone as the machine has named");
        await player.Wait(2);
    }
}
