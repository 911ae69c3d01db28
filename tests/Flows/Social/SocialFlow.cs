using Game.Data;
using Practice.ComputerPlayers;
using Practice.Social;

namespace Flows;

/// <summary>Begins in the lobby, as somebody who may talk and has friends in the house.</summary>
public abstract class SocialFlow : Flow
{
    protected const string Lobby = "UIMainInterface(Clone)", Guest = "銀杏茶客";

    /// <summary>Regulars whom the player follows; two of them are out.</summary>
    protected static readonly int[] friends = [10, 5, 8, 3, 19];

    protected static async Task Enter(Player player, Action<Practice.Accounts.Player>? prepare = null)
    {
        await player.StartGame();
        var hall = player.Server.Hall;
        hall.Post(() =>
        {
            var self = hall.Accounts.FindByAccount(Guest)!;
            (self.Record.Lv, self.Record.Jewel) = (9, 3260);
            foreach (var friend in friends)
                self.State<Relations>().Set(hall.Regulars.All[friend].Id, RelationType.Followed, hall.Now);
            prepare?.Invoke(self);
        });
        await player.LogIn(Guest);
        await player.Until(() => FriendManager.GetFriends().Length > 0, "the friends are known");
    }

    protected static Regular Regular(Player player, int number) => player.Server.Hall.Regulars.All[number];

    /// <summary>Writes into a field and sends it.</summary>
    protected static async Task Say(Player player, string page, string words)
    {
        await player.Click($"{page}/Input");
        await player.Type(words);
        await player.Click($"{page}/Send");
    }
}
