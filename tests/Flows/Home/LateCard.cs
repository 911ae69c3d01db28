using Practice.Welfare;

namespace Flows;

/// <summary>The card of the month comes late. The house waits for it with its news, and today is signed all the same.</summary>
public sealed class LateCard : Flow
{
    const string Guest = "銀杏茶客";

    public override async Task Play(Player player)
    {
        player.HearsNews = true;
        await player.StartGame();
        var hall = player.Server.Hall;
        await hall.Ask(() =>
        {
            hall.Hold(10501);
            return hall.Accounts.FindByAccount(Guest)!.State<WelcomeGifts>().Count = 30;
        });
        await player.LogIn(Guest);
        await player.Wait(4);
        hall.Post(() => hall.LetGo(10501));
        await player.Until(() => player.Sees("UIActionEveryDaySignin(Clone)"), "the card is there");
    }
}
