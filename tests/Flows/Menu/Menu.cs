/*
 * Drives one client through the lobby's menu while the server's state changes beneath it. Changes
 * on the server go through the hall, awaited with Ask or merely handed over with Post, and the
 * flow then waits until the client's data or labels have followed. The menu is left and reopened
 * once for the board of gold; everything after that happens while it stays open, so the cards have
 * to refresh themselves. The steps build on each other: the association has to be shown before the
 * player can be put out of it.
 */
using Game;
using Game.Data;
using Ginkgo;

namespace Flows;

/// <summary>A player opens the menu, which shows a little of everything, and follows what changes meanwhile.</summary>
public sealed class Menu : Flow
{
    const string Cards = "UILobbyMenu(Clone)/FunctionMenu/FeatureButton/Viewport/Content", Board = $"{Cards}/PaiHangBang/Ranking";
    const string Door = "UIMainInterface(Clone)/BaseButton/BaseMenu";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        var (hall, id) = (player.Server.Hall, LocalPlayerData.id);
        await player.Click(Door);
        await player.Until(() => player.Sees(Board), "the board of the richest shows");
        await player.Click("UILobbyMenu(Clone)/FunctionMenu/BackBtns/Back");
        await hall.Ask(() => hall.Ledger.Give(hall.Accounts.Find(id)!, Reward.Gold(1_000_000)));
        await player.Click(Door);
        // The data holds the exact 13,860,000, while the label checked next shortens it to 13.86M.
        await player.Until(() => RankingManager.m_RankingDataDic[BoardType.Gold].Var == 13_860_000, "the board has come anew");
        Expect(player.Read($"{Board}/First/1/Value") == "13.86M", "the open menu shows it at once");
        await player.Until(() => player.Read($"{Cards}/Task/ActiveNum") == "0", "the points of the day show");

        var house = await hall.Ask(() => AssociationFlow.Found(hall, hall.Accounts.Find(id)!));
        await player.Until(() => player.Sees($"{Cards}/Association/AssocInfo"), "the player has an association");
        hall.Post(() =>
        {
            // The second member gets post 1 before the player is dismissed, and both happen in one
            // piece of work for the hall.
            hall.Associations.Appoint(house, house.Members[1], post: 1);
            hall.Associations.Dismiss(house, id);
        });
        await player.Until(() => player.Sees($"{Cards}/Association/NotAssoc") && !player.Sees($"{Cards}/Association/AssocInfo"),
            "and is put out of it");
        NetControl.Request(new PlayerMessage.UpdatePlayerNameReq_1006 { Name = "阿杏" });
        await player.Until(() => player.Read($"{Cards}/Role/RoleName") == "阿杏", "the figure has the player's new name");
        var clock = (SteppedClock)Application.Clock;
        // Goes to one second past midnight: at 18:00:00 the step is 6 hours and 1 second.
        clock.Advance(clock.GetUtcNow().Date.AddDays(1) - clock.GetUtcNow().DateTime + TimeSpan.FromSeconds(1));
        // TryGetValue keeps the wait going while no ranking for yesterday has come yet.
        await player.Until(() => DataManager.Instance.DonateRankingsDic.TryGetValue(RankingManager.Yesterday, out var day)
            && player.Read($"{Cards}/CaiCaiLe/ShowData/InvestNum") == $"{day.MsgRankingEntry[0].Var}",
            "a new day shows who gave most on the one that has ended");
        await player.Wait(2);
    }
}
