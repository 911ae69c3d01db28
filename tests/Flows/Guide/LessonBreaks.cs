using Game;
using Practice.Accounts;

namespace Flows;

/// <summary>
/// In the first game the line breaks, and the words go on. The player leaves the game, stays in the lobby, and lets the table
/// play: then the tour goes on. Who plays something else than the bun says hears no more of it, and plays on.
/// </summary>
public sealed class LessonBreaks : Flow
{
    const string Tour = "UIPlayerGuide(Clone)", Words = "UILesson(Clone)";
    const string Question = "UIPopWindow_Yes_Close/CW_Title_Content_Yes_Close(Clone)/Panel";
    const string Upgrade = "ViewLvUpgrade/UIUpGrade(Clone)/Panel/Ensure";
    const string Guest = "旺角美姐";

    public override async Task Play(Player player)
    {
        await player.StartGame();
        var hall = player.Server.Hall;
        Forget();
        Guide.KeepTour(player, Guest);
        await player.LogIn(Guest);
        await Choose();
        await Lesson.Follow(player, steps: 2);
        var id = LocalPlayerData.id;
        hall.Post(() => hall.SessionOf(id)?.Cut());
        await player.LoseLine();
        await Lesson.Follow(player, steps: 3);

        SceneManage.Instance.nextScene = SceneManage.Login;
        await player.Click("UILogin(Clone)/But_Login");
        await player.Click($"{Question}/Close");
        await player.Until(() => player.CanClick(Upgrade) || player.CanClick($"{Tour}/Continue"), "the game has ended", seconds: 300);
        await player.Wait(1);
        if (player.CanClick(Upgrade))
            await player.Click(Upgrade);
        await player.Until(() => player.CanClick($"{Tour}/Continue"), "the tour goes on");
        Expect(!player.Sees($"{Tour}/Hint"), "the first game isn't asked for again");
        await player.Click($"{Tour}/Skip");

        Forget();
        await player.TakeSeat();
        await Lesson.Follow(player, steps: 1);
        await player.Until(() => player.IsOnTurn, "it is the player's turn");
        await player.Click("UIFight(Clone)/Control/BaseLeft/Pass");
        await player.Until(() => !player.Sees(Words), "the bun says no more");
        await player.Until(() => player.IsOnTurn, "the game goes on");

        void Forget() => hall.Post(() => hall.Accounts.FindByAccount(Guest)!.State<Schooling>().HasHadLesson = false);

        async Task Choose()
        {
            await Guide.HearOut(player);
            await player.Click($"{Tour}/Hint/1_1_SingleMatch_Classical");
        }
    }
}
