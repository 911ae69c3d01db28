using Game.Fight;

namespace Flows;

/// <summary>The chosen cards go, three others come, and the game begins.</summary>
public class Swapped : Swap
{
    protected virtual Task GiveAway(Player player) => player.Click($"{Window}/Ensure");

    public override async Task Play(Player player)
    {
        await base.Play(player);
        var before = Hand.ToArray();
        var given = CardOrder.InHand(before, FightManager.Instance.paiJuInfo!.WildCards[0]).Skip(5).Take(3).ToArray();
        await GiveAway(player);
        await player.Until(() => !Hand.Order().SequenceEqual(before.Order()), "other cards have come");
        Expect(Hand.Distinct().Count() == 13 && !Hand.Intersect(given).Any(), "three cards have gone, and as many have come");
        await player.Until(() => FightManager.Instance.paiJuInfo!.NowDaPaiPlayerId != "", "somebody begins");
        await player.Wait(2);
    }
}
