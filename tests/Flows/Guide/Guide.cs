using Game.Fight;
using Ginkgo;

namespace Flows;

/// <summary>A newcomer is asked what to play, and plays just that.</summary>
public sealed class Guide : Flow
{
    const string Tour = "UIPlayerGuide(Clone)";

    public override async Task Play(Player player)
    {
        await player.StartGame();
        KeepTour(player, "旺角美姐");
        await player.LogIn("旺角美姐");
        await HearOut(player);
        await player.Click($"{Tour}/Hint/4_1_1v1");
        await player.Until(() => player.Sees("UIFight(Clone)"), "the card table is there");
        Expect(FightManager.Instance.playType == PlayType.TwoPlayer, "two sit there, as the player has chosen");
        await player.Wait(1);
    }

    /// <summary>Keeps the tour for somebody who comes only later.</summary>
    /// <param name="stage">Where they have left off.</param>
    internal static void KeepTour(Player player, string account, int stage = 0)
    {
        var hall = player.Server.Hall;
        var id = hall.Ask(() => hall.Accounts.FindByAccount(account)!.Id).Result;
        Preferences.Player.Set($"玩家状态_{id}", "新号");
        Preferences.Player.Set($"教学阶段_{id}", stage);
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
