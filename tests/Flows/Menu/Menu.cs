using Game;
using Ginkgo;

namespace Flows;

/// <summary>A player opens the menu, which shows a little of everything, and follows what changes meanwhile.</summary>
public sealed class Menu : Flow
{
    const string Cards = "UILobbyMenu(Clone)/FunctionMenu/FeatureButton/Viewport/Content";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        await player.Click("UIMainInterface(Clone)/BaseButton/BaseMenu");
        await player.Until(() => player.Read($"{Cards}/Task/ActiveNum") == "0", "the points of the day show");

        var (hall, id) = (player.Server.Hall, LocalPlayerData.id);
        var house = await hall.Ask(() => AssociationFlow.Found(hall, hall.Accounts.Find(id)!));
        await player.Until(() => player.Sees($"{Cards}/Association/AssocInfo"), "the player has an association");
        hall.Post(() =>
        {
            hall.Associations.Appoint(house, house.Members[1], post: 1);
            hall.Associations.Dismiss(house, id);
        });
        await player.Until(() => player.Sees($"{Cards}/Association/NotAssoc") && !player.Sees($"{Cards}/Association/AssocInfo"), "and is put out of it");
        NetControl.Request(new PlayerMessage.UpdatePlayerNameReq_1006 { Name = "阿杏" });
        await player.Until(() => player.Read($"{Cards}/Role/RoleName") == "阿杏", "the figure has the player's new name");
        var clock = (SteppedClock)Application.Clock;
        clock.Advance(clock.GetUtcNow().Date.AddDays(1) - clock.GetUtcNow().DateTime + TimeSpan.FromSeconds(1));
        await player.Until(() => DataManager.Instance.DonateRankingsDic.TryGetValue(RankingManager.Yesterday, out var day)
            && player.Read($"{Cards}/CaiCaiLe/ShowData/InvestNum") == $"{day.MsgRankingEntry[0].Var}", "a new day shows who gave most on the one that has ended");
        await player.Wait(2);
    }
}
