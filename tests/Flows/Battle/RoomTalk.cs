/*
 * Has the server send one spoken phrase for each player at the table, then opens the talk. The
 * messages go through the hall to the player's own session, whoever the speaker is, so the client
 * receives them like any other chat.
 */
using Game;
using Game.Data;
using Game.Fight;
using Protocol;

namespace Flows;

/// <summary>The open talk at the table in space, beside those who have said something.</summary>
public sealed class RoomTalk : Flow
{
    const string Table = "UIFight(Clone)", Page = "ViewChat/UIChatSystem(Clone)/Panel/Page/Room";

    public override async Task Play(Player player)
    {
        await player.SitDown("銀杏茶客", isFlat: false);
        await player.Until(() => player.IsOnTurn, "it is the player's turn", 60);
        var phrases = DataManager.Instance.RoleHotLanguageTable.Values.Where(phrase => phrase.voiceType == 11).Take(4).ToArray();
        var others = FightManager.Instance.localPlayerInfo!.OtherMsgPlayerInfo.Select(other => other.PlayerId);
        // The player comes last, after the others. Zip stops at the shorter list, and the wait
        // below counts phrases, so there must be a speaker for each phrase.
        foreach (var (speaker, phrase) in others.Append(LocalPlayerData.id).Zip(phrases))
        {
            player.Server.Hall.Post(() => player.Server.Hall.SessionOf(LocalPlayerData.id)!
                .Send(Said(speaker, $"[RoleFastSound]{phrase.id}"), FrameFormat.CardTable));
        }
        await player.Until(() => ChatManager.GetChatWithType(TalkChannel.Table).Count >= phrases.Length, "everybody has said something");
        await player.Click($"{Table}/LeftDown/ChatRoom");
        await player.Until(() => player.Sees(Page), "the talk is open");
        await player.Wait(1);
    }

    /// <summary>
    /// Command has to match the number of the chat message packed beside it, as the type isn't sent
    /// otherwise.
    /// </summary>
    static GameEngineMessage.EngineRoomBroadcastResp_100005 Said(string speaker, string words) => new()
    {
        Command = 12,
        MsgDataBroadcast = Google.Protobuf.MessageExtensions.ToByteString(
            new PlayerBroadMessage.ChatBroadResp_12 { PlayerId = speaker, Content = words }),
    };
}
