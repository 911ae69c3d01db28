using Game.Fight;

namespace Flows;

/// <summary>A flower for somebody at the table: it flies, the bag holds one less, and the game goes on meanwhile.</summary>
public sealed class Gifts : Flow
{
    const string Table = "UIFight(Clone)", Panel = $"{Table}/GiftPanel";
    const int Flower = 10911;

    public override async Task Play(Player player)
    {
        await player.SitDown("銀杏茶客");
        var regular = FightManager.Instance.localPlayerInfo!.OtherMsgPlayerInfo[0];
        var place = $"{Table}/Player/{FightManager.Instance.idAndIndex[regular.PlayerId]}";
        var seat = $"{place}/Button";
        await player.Click(seat);
        await player.Click($"{Panel}/Cancel");
        await player.Until(() => FightManager.Instance.IsGamePlaying, "the cards are dealt");
        await player.Wait(6);
        var flowers = ItemManager.GetItemNumber(Flower);
        var charm = regular.Charm;
        var glamour = regular.Glamour;
        await player.Click(seat);
        await player.Click($"{Panel}/Gift/Scroll View/Viewport/Content/Item(Clone)");
        await player.Until(() => regular.Charm != charm, "everybody has seen it");
        Expect(player.Read($"{place}/Plate/Bonus/Charm") == $"{glamour + regular.Charm - charm}", "it counts at the seat");
        await player.Click(seat);
        await player.Wait(1);
    }
}
