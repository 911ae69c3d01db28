/*
 * Makes three existing accounts guests of the player directly in the hall's state, then claims
 * mission 3001 in the invitation window and waits for its mask.
 */
using Practice.Accounts;

namespace Flows;

/// <summary>A player whose guests have grown together is thanked once, and the thanks stay listed.</summary>
public sealed class GuestsTogether : Flow
{
    const string Window = "UIInviteNewPlayer(Clone)/Panel";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        var (hall, id) = (player.Server.Hall, Game.LocalPlayerData.id);
        await hall.Ask(() =>
        {
            // Levels and guest list change within one Ask that is awaited before the window opens,
            // so it can't open on half of them. The three accounts have to exist already, since
            // each is looked up and not created.
            var guests = hall.Accounts.Find(id)!.State<Guests>();
            foreach (var account in (string[])["陳伯", "小樂", "旺角美姐"])
            {
                var guest = hall.Accounts.FindByAccount(account)!;
                guest.Record.Lv = 6;
                guests.Players.Add(guest.Id);
            }
        });
        Game.ScreenManager.Instance.CreateMenu(Game.UIPath.UI_InviteNewPlayer);
        await player.Click($"{Window}/Lables/Multi");
        await player.Click($"{Window}/Tasks/Viewport/Content/3001/FuncBtn");
        await player.Click("UIAddItem(Clone)/Panel/Close");
        await player.Until(() => player.Sees($"{Window}/Tasks/Viewport/Content/3001/Mask"), "it is taken");
        await player.Wait(2);
    }
}
