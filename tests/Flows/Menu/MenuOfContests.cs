using Game;
using Ginkgo;

namespace Flows;

/// <summary>The cards of boards, records and donations in the lobby's menu.</summary>
public sealed class MenuOfContests : Records
{
    public override async Task Play(Player player)
    {
        await Open(player);
        await player.Click("UIPaiJuRecord(Clone)/Panel/Close");
        ScreenManager.Instance.CreateMenu("UILobbyMenu");
        await player.Wait(1);
        var row = player.Find<ScrollRect>("UILobbyMenu(Clone)/FunctionMenu/FeatureButton");
        row.NormalizedPosition = new(1, 0);
        await player.Wait(2);
    }
}
