using Game;
using Ginkgo;

namespace Flows;

/// <summary>
/// Somebody new plays on a computer on which another one is still being shown round, by a program of an earlier day. The
/// newcomer gets a tour of their own from its beginning; that of the first one goes on where it was.
/// </summary>
public sealed class SecondGuest : Flow
{
    const string Tour = "UIPlayerGuide(Clone)", First = "旺角美姐";
    const int Letters = 1;

    public override async Task Play(Player player)
    {
        Preferences.Player.Set("LastPlayer", First);
        Preferences.Player.Set("玩家状态", "新号");
        Preferences.Player.Set("教学阶段", Letters);
        Preferences.Player.Set("CurGameModel", "4_1_1v1");
        await new CreateName().Play(player);
        await player.Click("UICreateRole(Clone)/CreateName/btn_JoinGame");
        await Guide.HearOut(player);
        Expect(player.Sees($"{Tour}/Hint") && GameModel.Key != "4_1_1v1", "the newcomer is asked for a first game, and has chosen none");

        SceneManage.Instance.BackToLogin();
        await player.LogIn(First);
        await player.Until(() => player.Sees($"{Tour}/Talk"), "the tour goes on");
        Expect(!player.Sees($"{Tour}/Hint") && Preferences.Player.GetInt($"教学阶段_{LocalPlayerData.id}") >= Letters,
            "it is where it was");
        Expect(GameModel.Key == "4_1_1v1", "the mode is still chosen");
    }
}
