/*
 * Asks for a match as soon as it starts, then asks the game engine for a room, and names the fight
 * as the next scene once the answer is there. Both handlers are registered before the first
 * request goes out, so that its answer finds them. The second answer is stored under "join" before
 * the scene changes, and the component then destroys itself.
 */
using Game;
using Game.Fight;
using Google.Protobuf;

namespace Flows;

/// <summary>Asks the server for a table, and leads to it.</summary>
sealed class SeatSeeker : IL_MonoBase
{
    protected override void Started()
    {
        Receive<PlayerMessage.StartMatchingResp_1002>(match =>
        {
            ProtobuffMerge.gameServerId = match.GsServerId;
            var wish = new PlayerIntoRoomMessage.PlayerIntoRoomReq { TrophyLv = -1 };
            NetControl.Request(new GameEngineMessage.EngineIntoGameReq_100002 { MsgDataPlayerIntoRoom = wish.ToByteString() }, ProtobuffMerge.GameEngine);
        });
        Receive<GameEngineMessage.EngineIntoGameResp_100002>(entry =>
        {
            LocalPlayerData.Set("join", entry);
            SceneManage.Instance.nextScene = SceneManage.Fight;
            Destroy();
        });
        NetControl.Request(new PlayerMessage.StartMatchingReq_1002 { PlayType = (int)PlayType.Gold });
    }
}
