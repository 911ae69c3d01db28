/*
 * Checks the table's views in a running game. The first test waits for a real turn, passes by
 * command and reads the event types that OnGameEvent gathers in `events`. The second builds a
 * small scene by hand and follows one card through its flight, frame time being advanced by Step.
 */
using Game.Fight;
using Ginkgo;

namespace Battle.Tests;

public class TableViewTests : BattleTest
{
    readonly List<GameEventType> events = [];

    static MsgDataMessage.MsgPaiJuInfo Game => Controller.paiJuInfo!;

    protected override void OnGameEvent(GameEventType type, object? news) => events.Add(type);

    [Fact]
    public void A_pass_by_its_own_command_ends_the_turn()
    {
        Hand.Plays = false;
        SitDown();
        RunUntil(() => events.LastOrDefault() == GameEventType.OnMoPaiDaPai && Game.CurrentCardCategory != 0);
        var hand = Game.MsgMyMahjongInfo.MJ.ToList();
        // Without this, an UpdateRemoveCard from an earlier turn would end the wait below at once.
        events.Clear();

        ViewGameUIControl.OnClickPass();
        var asked = Now;
        RunUntil(() => events.Contains(GameEventType.UpdateRemoveCard));

        Assert.Equal(asked, Now);
        Assert.Equal(hand, Game.MsgMyMahjongInfo.MJ);
        Assert.Empty(Game.MsgMyMahjongInfo.DaPaiHistory[^1].UseCardData);
    }

    [Fact]
    public void A_card_flies_into_the_hand_and_says_when_it_is_there()
    {
        SitDown();
        RunUntil(() => Controller.IsGamePlaying);
        var view = new SceneObject("Cards", null, hasRect: true);
        var place = new SceneObject("GetMahJong", view.Transform, hasRect: true) { IsActive = false };
        place.AddComponent<Image>();
        place.Transform.Position = new(0, -3, 0);
        var arrivals = 0;

        view.AddComponent<ViewGetMahJong>().GetMahJong(new(0, 2, 0), card: 5, () => arrivals++);
        var card = view.Transform.GetChild(1);
        Assert.Equal(new(0, 2, 0), card.Position);
        // After 0.2 s the card must be strictly between its start at 2 and its goal at -3; by 0.7
        // s it is gone and only the place is left.
        Step(.2f);
        Assert.InRange(card.Position.Y, -2.9f, 1.9f);
        Assert.Equal(0, arrivals);
        Step(.5f);

        Assert.Equal(1, arrivals);
        Assert.Equal(1, view.Transform.ChildCount);
    }
}
