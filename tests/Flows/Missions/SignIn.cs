using Game;
using Game.Data;
using Ginkgo;

namespace Flows;

/// <summary>
/// A player opens the card of the month before the login on a new line. After it today's stamp falls by itself, once,
/// and what it brings is shown though the card has closed. The next day's falls, too, though the line breaks under it.
/// A card makes up for a missed day. The prize shows all that lies in it.
/// </summary>
public sealed class SignIn : Flow
{
    const int Card = 10005, Login = 103, Stamp = 10502;

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        var hall = player.Server.Hall;
        await hall.Ask(() => hall.Ledger.Give(hall.LoggedInSessions.Single().Player!, Reward.Item(Card)));
        hall.Post(() =>
        {
            hall.Hold(Login);
            hall.SessionOf(LocalPlayerData.id)?.Cut();
        });
        await player.Until(() => !LocalPlayerData.isLogin, "the line is lost");
        await player.Until(() => NetControl.IsConnect, "a new line is open");
        ScreenManager.Instance.CreateMenu(UIPath.UI_EveryDaySignin);
        await player.Wait(1);
        hall.Post(() => hall.LetGo(Login));
        await player.Until(() => EveryDaySigninManager.mSingin is { SignInDays.Count: 1 }, "the stamp falls");
        await player.Press(new(Key.Escape));
        await player.Click("UIAddItem(Clone)/Panel/Close");
        ScreenManager.Instance.CreateMenu(UIPath.UI_EveryDaySignin);
        await player.Until(() => player.Read("UIActionEveryDaySignin(Clone)/Panel/Detail/RegistDay").Contains("1 "), "one day is signed");
        await player.Wait(2);
        Expect(!player.Sees("UIAddItem(Clone)"), "it is signed once");

        var today = EveryDaySigninManager.mSingin!.Day;
        hall.Post(() => hall.Hold(Stamp));
        ((SteppedClock)Application.Clock).Advance(TimeSpan.FromDays(1));
        await player.Until(() => EveryDaySigninManager.mSingin?.Day == today + 1, "a new day has begun");
        await player.CutLine();
        hall.Post(() => hall.LetGo(Stamp));
        await player.Until(() => EveryDaySigninManager.mSingin is { SignInDays.Count: 2 }, "its stamp falls on the next line");
        await player.Click("UIAddItem(Clone)/Panel/Close");

        var missed = EveryDaySigninManager.mSingin!.Day - 2;
        await player.Click($"UIActionEveryDaySignin(Clone)/Panel/EveryDay/{missed}");
        await player.Click("UIAddItem(Clone)/Panel/Close");
        Expect(EveryDaySigninManager.mSingin.SignInDays.Contains(missed) && ItemManager.GetItemNumber(Card) == 0,
            "the card has made up for the day that was chosen");

        await player.Click("UIActionEveryDaySignin(Clone)/Panel/Detail/MonthAward/Icon");
        await player.Wait(1);
        var cells = Scene.Current.Find("UIBoxItemData(Clone)/Panel/Items/Viewport/Content")!.Transform.Children.ToArray();
        var gifts = cells.Count(cell => cell.SceneObject.IsActive);
        Expect(gifts == Reward.ReadAll(EveryDaySigninManager.Prize!.rewardJson).Count, "all gifts are there");
    }
}
