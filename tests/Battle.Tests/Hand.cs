/*
 * Stands in for the player at the battle screen. On the player's turn it analyzes the cards, takes
 * the first suitable hint, lays it in the client and sends it to the table. Tests can switch this
 * off and send plays of their own through the same path.
 */
using Game;
using Game.Fight;
using Google.Protobuf;
using Protocol;

namespace Battle.Tests;

/// <summary>Handles the cards as the battle screen does, and plays by the hints.</summary>
sealed class Hand
{
    /// <summary>Whether turns are played at all; else they are left to the test.</summary>
    public bool Plays { get; set; } = true;

    static MsgDataMessage.MsgPaiJuInfo Game => FightManager.Instance.paiJuInfo!;

    public void OnGameEvent(GameEventType type, object? news)
    {
        switch (type)
        {
            case GameEventType.OnMoPaiDaPai when Plays:
                Play();
                break;
            // The hints are legal plays, so that the server has no reason to change one.
            case GameEventType.DaPai when Plays:
                // This throws inside an event handler, so it reaches the test through the log,
                // which RunUntil checks at each step.
                Assert.Fail($"The server takes back a play: {news}");
                break;
        }
    }

    static void Play()
    {
        var hand = Game.MsgMyMahjongInfo.MJ.Select(CardController.Instance.Get).ToList();
        var groups = new CardAnalyzer().Analyze(hand, Game.WildCards.Select(CardController.Instance.Get));
        var current = new CardGroup(FightManager.GetCardCategory(Game.CurrentCardCategory), [.. Game.CurrentUsedCards
            .Select(used => new UsedCard(CardController.Instance.Get(used.Card), CardController.Instance.Get(used.AsCard)))]);
        // A text field of a message is never null; empty means that nobody has played in this
        // game.
        var isFirstPlay = Game.LastDaPaiPlayerId == "";
        // The first play must contain the first card of the hand, later ones need not. If no hint
        // is left, the player passes.
        var play = GameLogic.Instance.GetSuggestedCardGroup(current, hand, groups)
            .Where(entry => entry.Key != CardCategory.Pass)
            .SelectMany(entry => entry.Value)
            .FirstOrDefault(group => !isFirstPlay || group.UsedCards.Any(used => used.Card.Equals(hand[0]))) ?? CardGroup.Pass;
        Send(play);
    }

    public static void Send(CardGroup play)
    {
        var category = FightManager.GetServerCardCategory(play.CardCategory);
        var cards = play.UsedCards.Select(used => new MsgDataMessage.UseCardData { Card = used.Card.ID, AsCard = used.AsCard.ID }).ToList();
        // The client lays the cards before the table hears of them. The request only waits in a
        // queue until the test runs on, so the answer always finds the play already made.
        FightManager.Instance.OnDaPaiClient(cards, category);
        var request = new PlayerOperateCommandMessage.PlayerDapaiReq_2 { Var = { cards }, Category = category };
        NetControl.Request(
            new GameEngineMessage.EngineRoomOperateReq_100004 { Command = 2, MsgDataPlayerOperateCommand = request.ToByteString() },
            FrameFormat.CardTable);
    }
}
