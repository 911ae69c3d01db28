using Game;

namespace Flows;

/// <summary>A newcomer reads the rules from the first page to the last, and back to the one about groups.</summary>
public sealed class Rules : Flow
{
    const string Window = "UIRule(Clone)/Panel";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("旺角美姐");
        ScreenManager.Instance.CreateMenu(UIPath.UI_Rule);
        foreach (var tab in new[] { "1", "2", "3", "4", "2" })
        {
            await player.Click($"{Window}/Lable/{tab}");
            Expect(player.Sees($"{Window}/BackGround/Pictures/{tab}"), "the cards go with the words");
        }
        await player.Wait(1);
    }
}
