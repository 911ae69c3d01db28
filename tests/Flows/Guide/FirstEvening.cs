using Game;
using Ginkgo;

namespace Flows;

/// <summary>
/// A new account, from the choice of a name to the end of the tour: wins the first game by the hand's advice, and is shown the
/// house. In each step the player leaves the way twice before the deed; at the pets the player leaves the game, and comes back to
/// where the tour was.
/// </summary>
public sealed class FirstEvening : Flow
{
    const string Lobby = "UIMainInterface(Clone)", StartGame = $"{Lobby}/PlayRightSide/SelectPlay/StartGame", Tour = "UIPlayerGuide(Clone)";
    const string Case = "UISummon(Clone)/Pages/YingLingZhaoHuan";
    const int Pets = 5, Over = 7;

    /// <summary>
    /// What the player has to put away without advice: levels, rewards, guests who introduce themselves,
    /// the case with the visiting cards.
    /// </summary>
    static readonly string[] presents =
    [
        "UIUpGrade(Clone)/Panel/Ensure", "UIAddItem(Clone)/Panel/Close", "UIAddRole(Clone)/Other/FuncBtn/Enter",
        $"{Case}/After/FlyBtn", $"{Case}/CheckArea",
    ];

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
        await FollowTour(player, times: 2, until: Pets);
        SceneManage.Instance.nextScene = SceneManage.Login;
        await player.Click("UILogin(Clone)/But_Login");
        await player.Until(() => player.Sees(Tour), "the tour is there again");
        Expect((await FollowTour(player, times: 2)).Contains("恭喜你，第一張名帖打開了"), "the player is praised for the first call");
        await player.Click("UILetter(Clone)/Panel/Close");
        await player.Click("UISeckillGift(Clone)/Panel/Buttons/skipBtn");
        await player.Wait(4);
        Expect(player.CanClick(StartGame), "a letter and one offer, and nothing more");
        Expect(LocalPlayerData.player!.SumJuNum > 0 && ActivityManager.m_MsgNewPlayerSignIn is { Day: 1, Draw: false },
            "the first welcome gift is taken");
        var role = RoleManager.myRoleList.Count;
        Expect(role == 2 && LocalPlayerData.player!.PetFightId != 0, "a companion and a pet have come");
        Expect(Preferences.Player.GetText($"玩家状态_{LocalPlayerData.id}") == "老号", "the tour doesn't come again");
    }

    /// <summary>Does what the hand shows, and gives back all that the bun has said.</summary>
    /// <param name="times">How often the player leaves the way in each step, before its deed.</param>
    internal static async Task<string> FollowTour(Player player, int times, int until = Over)
    {
        var words = "";
        var stage = Stage;
        var left = 0;

        for (var presses = 0; player.Sees(Tour) && (Stage < until || until == Over); await player.Wait(.4f))
        {
            Expect(++presses < 400, $"the tour comes to its end; it is at stage {Stage}");
            if (stage != Stage)
                (stage, left) = (Stage, 0);
            if (player.CanClick($"{Tour}/Continue"))
            {
                await player.Click($"{Tour}/Continue");
                words += player.Read($"{Tour}/Talk/guideText");
            }
            else if (player.Sees($"{Tour}/Pointer"))
            {
                if (left < times && stage < Over && await Leave(player, stage == 0 ? GuideStep.FirstGift : GuideStep.All[stage - 1]))
                    left++;
                else
                    await player.ClickThrough($"{Tour}/Pointer");
            }
            else if (presents.FirstOrDefault(player.CanClick) is { } present)
            {
                await player.Click(present);
            }
        }
        return words;
    }

    /// <summary>
    /// Looks at somebody who isn't here, or closes the window in which the deed or a free draw waits;
    /// false where there is none of them.
    /// </summary>
    static async Task<bool> Leave(Player player, GuideStep step)
    {
        if (step.Controls[1].StartsWith(GuideStep.CompanionList) && player.Sees(GuideStep.CompanionList))
        {
            var list = player.Find<UIScrollControl>(GuideStep.CompanionList);
            var strangers = RoleKit.Everybody.Index()
                .Where(place => !RoleManager.IsRoleValid(place.Item.id) && place.Item != GuideStep.FindCompanion());
            var stranger = strangers.Select(place => list.CellOf(place.Index)?.Path).OfType<string>().FirstOrDefault(player.CanClick);
            if (stranger == null)
                return false;
            await player.Click(stranger);
            return true;
        }
        var deeds = step.Controls.Where((control, place) => place == step.Deed || control.EndsWith("/FreeBtn"));
        if (!deeds.Any(control => GuideWay.FindButton(control) != null))
            return false;
        await player.Press(new(Key.Escape));
        return true;
    }
}
