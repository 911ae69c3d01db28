using Game;

namespace Flows;

/// <summary>Begins in the dressing room, on one of the pages at its sheet.</summary>
public abstract class DressingRoom : Flow
{
    protected const string Guest = "銀杏茶客", Editor = "ViewFabriMenu/UIFabriMenu(Clone)", Sheet = $"{Editor}/ItemPanel";

    /// <param name="prepare">Changes the player's account before the login.</param>
    protected static async Task Enter(Player player, string menu, Action<Practice.Accounts.Player>? prepare = null, string account = Guest)
    {
        await player.StartGame();
        var hall = player.Server.Hall;
        hall.Post(() =>
        {
            var self = hall.Accounts.FindByAccount(account)!;
            (self.Record.Lv, self.Record.Jewel) = (9, 3260);
            prepare?.Invoke(self);
        });
        await player.LogIn(account);
        await player.Wait(1);
        ScreenManager.Instance.CreateMenu(UIPath.UI_FabriMain);
        await player.Click($"{Editor}/RightPanel/Menu/{menu}");
        await player.Wait(1);
    }

    /// <summary>A card in the list of the open page, by its place from 1 on.</summary>
    protected static string Card(string page, int place) => $"{Sheet}/{page}/Page/Viewport/Content/cell_{place}";

    /// <summary>Waits until the open page lists a thing of this name, and tells its card.</summary>
    protected static async Task<string> CardOf(Player player, string page, string name)
    {
        var cards = Enumerable.Range(1, 9).Select(place => Card(page, place)).ToArray();
        await player.Until(() => cards.Any(card => player.Read($"{card}/Name") == name), $"{name} is there");
        return cards.First(card => player.Read($"{card}/Name") == name);
    }
}
