namespace Game.Hall;

/// <summary>The kinds of pages that the tabbed chat window can hold.</summary>
public enum ChatChannel
{
    None,
    PublicChatChannel,
    FriendShipChannel,
}
