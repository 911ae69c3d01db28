/*
 * Plays the inherited lesson with no plays at all, so the game still stands before the first card.
 * Then the gift panel and the card counter are opened in turn, and each time the flow waits for
 * the words to go and, once it is closed, to return. Last, a card other than the lowest is chosen,
 * and the play button has to stay dead.
 */
using Game.Fight;
using Ginkgo;

namespace Flows;

/// <summary>The same game before the first play: the words rest while something else needs their place.</summary>
public sealed class LessonFirst : Lesson
{
    const string Talk = "UILesson(Clone)/Talk", Table = "UIFight(Clone)";

    /// <summary>
    /// With zero, the loop in Follow ends before its first pass, so no card is laid.
    /// </summary>
    protected override int Steps => 0;

    public override async Task Play(Player player)
    {
        await base.Play(player);
        var neighbour = FightManager.Instance.idAndIndex[FightManager.Instance.localPlayerInfo!.OtherMsgPlayerInfo[^1].PlayerId];
        await player.Click($"{Table}/Player/{neighbour}/Button");
        await player.Until(() => player.Sees($"{Table}/GiftPanel") && !player.Sees(Talk), "the gifts are free");
        await player.Press(new(Key.Escape));
        await player.Until(() => player.Sees(Talk), "the words are back");
        await player.ClickTwice($"{Table}/RightUp/RecordPanel", .2f);
        await player.Until(() => player.Sees($"{Table}/CardCounter") && !player.Sees(Talk), "the card counter is free");
        await player.Click($"{Table}/RightUp/RecordPanel");
        await player.Until(() => player.Sees(Talk), "the words are back again");
        var hand = FightManager.Instance.paiJuInfo!.MsgMyMahjongInfo.MJ;
        var play = player.Find<Button>($"{Table}/Control/BaseRight/Da");
        var other = $"{Table}/MyMahJong/Cards/{hand.First(card => card != CardOrder.LowestOf(hand))}";
        await player.Click(other);
        Expect(!play.Interactable, "nobody begins without their lowest card");
        await player.Click(other);
        await player.Wait(.5f);
    }
}
