using Game.Hall;
using Ginkgo;
using Practice.Accounts;

namespace Flows;

/// <summary>A newcomer is asked what to play, comes to the game that explains itself, leaves it by the way out of the words, and ends the tour.</summary>
public sealed class Guide : Flow
{
    const string Tour = "UIPlayerGuide(Clone)";

    public override async Task Play(Player player)
    {
        await player.StartGame();
        var hall = player.Server.Hall;
        hall.Post(() => hall.Accounts.FindByAccount("旺角美姐")!.State<Schooling>().HasHadLesson = false);
        Preferences.Player.Set("玩家状态", "新号");
        Preferences.Player.Set("教学阶段", 0);
        await player.LogIn("旺角美姐");
        await HearOut(player);
        await player.Click($"{Tour}/Hint/4_1_1v1");
        await player.Click("UILesson(Clone)/Skip");
        Expect(!player.Sees("UILesson(Clone)"), "the words are gone");
        Expect(GameModel.Parse(GameModel.Key).PlayType == Game.Fight.PlayType.TwoPlayer, "the choice is kept for later");
        await player.Wait(1);
    }

    /// <summary>Listens to the bun until it asks what to play.</summary>
    internal static async Task HearOut(Player player)
    {
        while (!player.Sees($"{Tour}/Hint/HintHand"))
        {
            await player.Click($"{Tour}/Continue");
            await player.Wait(.2f);
        }
    }
}
