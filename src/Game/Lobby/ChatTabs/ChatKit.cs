using Game.Data;

namespace Game.Hall;

/// <summary>Collects for a page what has been said already.</summary>
public static class ChatKit
{
    /// <summary>The lines of the page's channels, the oldest first, without those of people whom the player has shut out.</summary>
    public static List<ChatMessage.MsgChatContent> GetChatHistoryMsg(ChatPage page) =>
    [
        .. page.TrackIds.SelectMany(ChatManager.GetChatWithType).OrderBy(line => line.FromTime)
            .Where(line => FriendManager.GetFriendType(line.FromPlayerId) != RelationType.Blacklisted),
    ];
}
