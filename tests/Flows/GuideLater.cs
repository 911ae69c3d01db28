using Game.Hall;
using Ginkgo;

namespace Flows;

/// <summary>After the first game the tour leads through all windows that there are, by the pointer's advice, and ends. The player only puts away what has been given.</summary>
public sealed class GuideLater : Flow
{
    const string Tour = "UIPlayerGuide(Clone)", Reward = "UIAddItem(Clone)/Panel/Close";

    public override async Task Play(Player player)
    {
        await player.StartGame();
        foreach (var (key, value) in new[] { ("教学阶段", 0), ("牌局", 1), ("Out", 1) })
            Preferences.Player.Set(key, value);
        Preferences.Player.Set("玩家状态", "新号");
        await player.LogIn("旺角美姐");
        await player.Until(() => player.Sees(Tour), "the tour goes on");
        for (var presses = 0; player.Sees(Tour); presses++)
        {
            Expect(presses < 600, $"the tour comes to its end; it is at stage {Preferences.Player.GetInt("教学阶段")}");
            if (player.CanClick($"{Tour}/Continue"))
                await player.Click($"{Tour}/Continue");
            else if (Scene.Current.Find(Tour)?.GetComponent<ViewPlayerGuide>()?.Target is { } target && player.CanClick(target.Path))
                await player.Click(target.Path);
            else if (player.CanClick(Reward))
                await player.Click(Reward);
            await player.Wait(.4f);
        }
        Expect(Preferences.Player.GetText("玩家状态") == "老号" && player.Sees("UIMainInterface(Clone)"), "the player is in the lobby, and no newcomer any more");
    }
}
