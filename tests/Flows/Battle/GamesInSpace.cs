using Game.Fight;

namespace Flows;

/// <summary>Games at the table in space, with a line that breaks in each: everybody always holds as many cards as they have.</summary>
public sealed class GamesInSpace : Games
{
    public override int Count { get; set; } = 3;

    protected override bool IsFlat => false;

    protected override void Check()
    {
        foreach (var hand in FightManager.Instance.paiJuInfo!.MsgOtherMahjongInfo)
        {
            var held = ViewPlayer.Instance.Find(hand.PlayerId)?.Held;
            Expect(held == hand.MJNum, $"{hand.PlayerId} holds {hand.MJNum} cards, not {held}");
        }
    }
}
