/*
 * Takes a seat at a running table and then puts hand-made messages straight into the client's
 * queue, as if the server had sent them. Hear wraps news of the table in a room broadcast and
 * waits a moment, so that each check sees its effect. The steps build on each other: a card is
 * laid for another player and the game is marked as settled before that player leaves. Last comes
 * a change of room, which leads back to the lobby.
 */
using Game;
using Game.Data;
using Game.Fight;
using Ginkgo;
using Google.Protobuf;

namespace Flows;

/// <summary>
/// News that this house doesn't send: somebody only looks away, everybody hears of the player's own play,
/// and who is left at the table may go.
/// </summary>
public sealed class OtherNews : Flow
{
    public override async Task Play(Player player)
    {
        await player.SitDown("銀杏茶客");
        await player.Until(() => player.IsOnTurn, "the cards are dealt", seconds: 90);
        var table = FightManager.Instance;
        var own = table.localPlayerInfo!.MyMsgPlayerInfo;
        var other = table.localPlayerInfo.OtherMsgPlayerInfo[0];
        await player.Until(() => Hosts() == 1, "the host has a mark");
        var ring = player.Find<Image>("UIFight(Clone)/Control/Time/Ring");
        Expect(ring.SceneObject.IsShown && ring.FillAmount is > 0 and <= 1, "the ring shows how long the turn lasts");

        // Just after a pass some servers name the pass as the last play, and the cards to beat beside it.
        var three = new MsgDataMessage.UseCardData { Card = 3, AsCard = 3 };
        await Hear(player, new PlayerBroadMessage.PlayerMoPaiDaPaiNotifyResp_4
        {
            CurrentCardCategory = 21,
            CurrentUsedCards = { three },
            EndTimestamp = ServerTimeManager.GetServerUnixTime() + 15_000,
        });
        Expect(player.Sees("UIFight(Clone)/Control/BaseRight/Tip"), "any card beats the lowest one");

        // Bor is unset here, and the host's mark must stay. The same message with Bor set, further
        // down, takes away that player's ready mark and card.
        await Hear(player, new PlayerBroadMessage.BroadPlayerOutRoomResp_2 { PlayerId = other.PlayerId });
        Expect(Hosts() == 1, "the host is still marked");

        // The player's own play comes back as a broadcast too, and must not lay the cards at their
        // place a second time.
        await Hear(player, new PlayerBroadMessage.PlayerDapaiResp_6 { PlayerId = own.PlayerId, Category = 1, Var = { three } });
        Expect(!player.Sees($"UIFight(Clone)/Places/{own.Weizhi}/Remove"), "the own play is known from its answer");

        // Between two games all still see who is ready when somebody goes, and takes their cards along.
        var friend = table.localPlayerInfo.OtherMsgPlayerInfo[1];
        // Looked up once while the player is still seated, so that Lies can look at the same place
        // after they have gone.
        var laid = table.Transform.Find($"Player/{other.Weizhi}/Remove")!;
        // The card comes from the player's own hand, so the counter can't have seen it played
        // before.
        var card = table.paiJuInfo!.MsgMyMahjongInfo.MJ[0];
        var unseen = new MsgDataMessage.UseCardData { Card = card, AsCard = card };
        await Hear(player, new PlayerBroadMessage.PlayerDapaiResp_6 { PlayerId = other.PlayerId, Category = 1, Var = { unseen } });
        (table.paiJuInfo.State, own.Ready) = (GameState.Settled, true);
        // The state and the own readiness were set by hand, which saves playing the game to its
        // end. Ids and flags belong together by position.
        await Hear(player, new PlayerBroadMessage.ReadyBroadResp_18
        {
            PlayerId = { other.PlayerId, friend.PlayerId },
            Ready = { true, true },
        });
        Expect(player.Sees($"UIFight(Clone)/Places/{other.Weizhi}/Ready") && Lies(), "somebody is ready, and their card lies there");
        await Hear(player, new PlayerBroadMessage.BroadPlayerOutRoomResp_2 { PlayerId = other.PlayerId, Bor = true });
        Expect(!player.Sees($"UIFight(Clone)/Places/{other.Weizhi}/Ready")
            && player.Sees($"UIFight(Clone)/Places/{friend.Weizhi}/Ready"),
            "the other one still is ready");
        Expect(!Lies(), "no card is left behind");
        await Hear(player, new PlayerBroadMessage.PlayerDapaiResp_6 { PlayerId = friend.PlayerId, Category = 21 });
        // Card numbers start at 1 and run through all ranks of a suit before the next: card 1
        // gives suit 0 and rank 0, card Ranks + 1 gives suit 1 and rank 0.
        var (suit, rank) = Math.DivRem(card - 1, Card.Ranks);
        Expect(!Scene.Current.Find($"UIFight(Clone)/CardCounter/Pokers/{rank}/Type/{suit}")!.IsActive,
            "the counter still knows their card");

        // This is a message of the engine itself and no news within a room, so it goes into the
        // queue without the wrapping of Hear.
        MessageManager.Instance.AddMessage(ProtobuffMerge.GetBytes(new GameEngineMessage.ChangeRoomNotifyResp_100006()));
        await player.Until(() => player.Sees("UIPopWindow_2(Clone)"), "the player may leave");
        var buttons = Scene.Current.Find("UIPopWindow_2(Clone)/Panel/FuncRoot")!.Transform.Children.ToArray();
        buttons.First(child => child.SceneObject.IsShown).GetComponent<Button>()!.Click();
        await player.Until(() => player.Sees("UIMainInterface(Clone)"), "the answer to the way out opens it");

        bool Lies() => laid.Children.ToArray().Any(card => card.SceneObject.IsActive);

        int Hosts() => Enumerable.Range(0, 4).Count(seat => player.Sees($"UIFight(Clone)/Player/{seat}/Master"));
    }

    /// <summary>
    /// Command carries the id of the message's type, by which the receiver can tell how to read the
    /// bytes beside it.
    /// </summary>
    static async Task Hear(Player player, IMessage news)
    {
        MessageManager.Instance.AddMessage(ProtobuffMerge.GetBytes(new GameEngineMessage.EngineRoomBroadcastResp_100005
        {
            Command = ProtobuffMerge.GetId(news.GetType()), MsgDataBroadcast = news.ToByteString(),
        }));
        await player.Wait(.5f);
    }
}
