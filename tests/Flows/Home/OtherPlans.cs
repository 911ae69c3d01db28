using Game;

namespace Flows;

/// <summary>The house has something to say, but the player looks into the bag at once: then nothing is said.</summary>
public sealed class OtherPlans : Flow
{
    const string StartGame = "UIMainInterface(Clone)/PlayRightSide/SelectPlay/StartGame";
    const string Bag = "UIMainInterface(Clone)/BaseButton/BaseLayout/Layout/Packsack";

    public override async Task Play(Player player)
    {
        player.HearsNews = true;
        await player.StartGame();
        await player.EnterAccount("旺角美姐");
        await player.Click(Bag);
        await player.Until(() => RatingSystem.Instance.IsActivate, "the house has noticed");
        ScreenManager.Instance.CloseAbove(ScreenManager.Instance.FindMenu<ViewMainInterface>());
        await player.Wait(4);
        Expect(player.CanClick(StartGame), "nobody speaks to the player again");
    }
}
