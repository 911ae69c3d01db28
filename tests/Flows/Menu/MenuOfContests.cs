using Game;
using Ginkgo;

namespace Flows;

/// <summary>
/// The cards of boards, records and donations in the lobby's menu.
/// The last one stays with yesterday while the player looks at other days.
/// </summary>
public sealed class MenuOfContests : Records
{
    const string Cards = "UILobbyMenu(Clone)/FunctionMenu/FeatureButton";
    const string Card = $"{Cards}/Viewport/Content/CaiCaiLe", Most = $"{Card}/ShowData/InvestNum";
    const string House = "UIDonateEditor(Clone)/Panel", Days = $"{House}/RankingView";

    public override async Task Play(Player player)
    {
        await Open(player);
        await player.Click("UIPaiJuRecord(Clone)/Panel/Close");
        ScreenManager.Instance.CreateMenu("UILobbyMenu");
        await player.Wait(1);
        player.Find<ScrollRect>(Cards).NormalizedPosition = new(1, 0);
        var most = player.Read(Most);
        await player.Click(Card);
        await player.Click($"{House}/CheckRankingButton");
        await player.Until(() => player.Find<Button>($"{Days}/YestoDay").Interactable, "the day before has come");
        await player.Click($"{Days}/CloseRank");
        await player.Click($"{House}/Close");
        await player.Wait(2);
        Expect(player.Sees(Most) && player.Read(Most) == most, "the card shows yesterday's first");
    }
}
