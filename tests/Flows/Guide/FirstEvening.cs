using Game;
using Ginkgo;

namespace Flows;

/// <summary>
/// A new account, from the choice of a name to the end of the tour: wins the first game by the hand's advice, and is shown the
/// house. In each window the player goes astray once; at the pets the player leaves the game, and comes back to where the tour was.
/// </summary>
public sealed class FirstEvening : Flow
{
    const string Lobby = "UIMainInterface(Clone)", StartGame = $"{Lobby}/PlayRightSide/SelectPlay/StartGame", Tour = "UIPlayerGuide(Clone)";
    const string Case = "UISummon(Clone)/Pages/YingLingZhaoHuan";
    const int Pets = 5;

    /// <summary>What the player has to put away without advice: levels, rewards, guests who introduce themselves, the case with the visiting cards.</summary>
    static readonly string[] presents =
        ["UIUpGrade(Clone)/Panel/Ensure", "UIAddItem(Clone)/Panel/Close", "UIAddRole(Clone)/Other/FuncBtn/Enter", $"{Case}/After/FlyBtn", $"{Case}/CheckArea"];

    static int Stage => Preferences.Player.GetInt($"教学阶段_{LocalPlayerData.id}");

    public override async Task Play(Player player)
    {
        player.HearsNews = true;
        await new CreateName().Play(player);
        await player.Click("UICreateRole(Clone)/CreateName/btn_JoinGame");
        await Guide.HearOut(player);
        await player.Click($"{Tour}/Hint/4_1_1v1");
        await player.Click("UIGameMatch(Clone)/Panel/MatchingDetail/EndMatch");
        await player.Click($"{Tour}/Hint/1_1_SingleMatch_Classical");
        await Lesson.Follow(player, steps: 6);
        await player.Until(() => player.Sees(Lesson.Won), "the game is won");
        await player.Click("ViewResultNew/UIResultNew(Clone)/Panel/FuncRoot/FuncBtn1");

        await player.Until(() => player.Sees(Tour), "the tour goes on");
        await FollowTour(player, until: Pets);
        SceneManage.Instance.nextScene = SceneManage.Login;
        await player.Click("UILogin(Clone)/But_Login");
        await player.Until(() => player.Sees(Tour), "the tour is there again");
        await FollowTour(player, until: 7);
        await player.Click("UILetter(Clone)/Panel/Close");
        await player.Click("UISeckillGift(Clone)/Panel/Buttons/skipBtn");
        await player.Wait(4);
        Expect(player.CanClick(StartGame), "a letter and one offer, and nothing more");
        Expect(LocalPlayerData.player!.SumJuNum > 0 && ActivityManager.m_MsgNewPlayerSignIn is { Day: 1, Draw: false }, "the first welcome gift is taken");
        var role = RoleManager.myRoleList.Count;
        Expect(role == 2 && LocalPlayerData.player!.PetFightId != 0, "a companion and a pet have come");
        Expect(Preferences.Player.GetText($"玩家状态_{LocalPlayerData.id}") == "老号", "the tour doesn't come again");
    }

    static async Task FollowTour(Player player, int until)
    {
        var (astray, presses) = (Stage, 0);
        while (player.Sees(Tour) && (Stage < until || until == 7))
        {
            Expect(++presses < 400, $"the tour comes to its end; it is at stage {Stage}");
            if (player.CanClick($"{Tour}/Continue"))
            {
                await player.Click($"{Tour}/Continue");
            }
            else if (player.Sees($"{Tour}/Pointer"))
            {
                var isInWindow = player.Sees($"{Tour}/SkipOnPage");
                if (isInWindow && astray <= Stage)
                {
                    astray = Stage + 1;
                    await player.Press(new(Key.Escape));
                }
                else
                {
                    await player.ClickThrough($"{Tour}/Pointer");
                }
            }
            else if (presents.FirstOrDefault(player.CanClick) is { } present)
            {
                await player.Click(present);
            }
            await player.Wait(.4f);
        }
    }
}
