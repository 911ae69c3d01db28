/*
 * Gives one other player the first kind of gift until its stock is used up, and once more. The
 * first gift is checked at the seat, where the bonus has to grow by as much as Charm did. The loop
 * then uses up the rest, and the sum of all items shows whether another kind was touched.
 */
using Game.Fight;

namespace Flows;

/// <summary>
/// Gifts for somebody at the table, until there are no more of a kind: they fly, and the game goes on meanwhile.
/// The next press gives nothing else away.
/// </summary>
public sealed class Gifts : Flow
{
    const string Table = "UIFight(Clone)", Panel = $"{Table}/GiftPanel";
    const string First = $"{Panel}/Gift/Scroll View/Viewport/Content/Item(Clone)";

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
        var charm = regular.Charm;
        var glamour = regular.Glamour;
        await player.Click(seat);
        // Both counts are taken before the first gift, and the number is read without its leading
        // character. With 3 left, the click below and three presses in the loop make four presses,
        // of which three may lower the total.
        var (left, things) = (int.Parse(player.Read($"{First}/Number")[1..]), Things());
        await player.Click(First);
        await player.Until(() => regular.Charm != charm, "everybody has seen it");
        Expect(player.Read($"{place}/Plate/Bonus/Charm") == $"{glamour + regular.Charm - charm}", "it counts at the seat");
        for (var press = 1; press <= left; press++)
        {
            await player.Click(seat);
            await player.Click(First);
            await player.Wait(1);
        }
        Expect(Things() == things - left, "nothing else was given in place of what has run out");

        static long Things() => ItemManager.GetAllItem().Values.Sum(item => item.ItemNum);
    }
}
