using Game;

namespace Flows;

/// <summary>
/// Reads letters and takes what lies in one.
/// Clearing up throws away that one alone: another still holds its gift, a third is unread.
/// </summary>
public sealed class Mail : SocialFlow
{
    const string Panel = "ViewEmailSystem/UIEmailSystem(Clone)/Panel";

    public override async Task Play(Player player)
    {
        await Enter(player, self =>
        {
            var hall = player.Server.Hall;
            foreach (var letter in new[] { 1415, 1008, 1005, 1003, 1303 })
                hall.Letters.Put(self, letter);
            hall.Letters.Put(self, 1705, from: Regular(player, 4).Guest.Info.PlayerName);
        });
        await player.Until(() => player.Sees($"{Lobby}/Email/mark"), "letters are marked");
        var gold = LocalPlayerData.money;
        await player.Click($"{Lobby}/Email");
        await player.Click($"{Panel}/Pages/Detail/FuncBtn");
        await player.Until(() => player.Sees("UIAddItem(Clone)"), "the gift is shown");
        Expect(LocalPlayerData.money > gold, "the gold has come");
        await player.Wait(2);
        await player.Click("UIAddItem(Clone)/Panel/Close");

        var letters = EmailManager.GetMails();
        var ofHouse = letters.Where(letter => EmailManager.KindOf(letter) == 0).Select(letter => letter.Id).ToArray();
        var (taken, next) = (ofHouse[^1], ofHouse[^2]);
        await player.Click($"{Panel}/Pages/ItemList/Viewport/Content/{next}");
        await player.Click($"{Panel}/Btns/DelBtn");
        await player.Click("UIPopWindow_Yes_Close/CW_Title_Content_Yes_Close(Clone)/Panel/Ensure");
        await player.Until(() => EmailManager.GetMail(taken) == null, "the letter is gone");
        Expect(EmailManager.GetMails().Length == letters.Length - 1, "all others are still there");
        await player.Wait(2);
    }
}
