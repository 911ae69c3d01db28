using Game;

namespace Flows;

/// <summary>
/// A newcomer looks at the clothes first, then closes the first letter before its gifts have come.
/// The tour waits for them, and goes on with the companion whom they bring.
/// </summary>
public sealed class LateGifts : Flow
{
    const string Guest = "旺角美姐", Tour = "UIPlayerGuide(Clone)", Letters = "UIEmailSystem(Clone)/Panel";
    const int Letter = 1;

    /// <summary>The requests for the gifts, and the next one after them: a slow server answers in turn, too.</summary>
    static readonly int[] late = [4003, 1514];

    public override async Task Play(Player player)
    {
        await player.StartGame();
        Guide.KeepTour(player, Guest, Letter);
        await player.LogIn(Guest);
        while (!player.CanClick("UIMainInterface(Clone)/Email"))
            await player.Click($"{Tour}/Continue");
        ScreenManager.Instance.CreateMenu(UIPath.UI_FabriMain);
        await player.Until(() => player.CanClick($"{Dressing.Editor}/BackBtn"), "the dressing room is there");
        Expect(!player.Sees($"{Tour}/Skip"), "跳過 doesn't lie over the clothes");
        await player.Click($"{Dressing.Editor}/BackBtn");
        var hall = player.Server.Hall;
        hall.Post(() => Array.ForEach(late, hall.Hold));
        await player.Click("UIMainInterface(Clone)/Email/Text");
        await player.Click($"{Letters}/Btns/GetBtn");
        await player.Click($"{Letters}/Close");
        await player.Wait(1);
        hall.Post(() => Array.ForEach(late, hall.LetGo));
        await player.Until(() => player.Read($"{Tour}/Talk/guideText").StartsWith("你的同伴"), "the bun speaks of the new companion");
    }
}
