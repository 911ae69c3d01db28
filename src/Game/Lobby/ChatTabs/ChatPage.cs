namespace Game.Hall;

/// <summary>A page of the tabbed chat window.</summary>
public abstract class ChatPage : IL_UIBase
{
    public abstract ChatChannel Channel { get; }

    /// <summary>The template of which the page is made.</summary>
    public abstract string PageName { get; }

    /// <summary>The width of the window's field while this page shows.</summary>
    public abstract long chatInputLenght { get; }

    public virtual ViewChatWindow ChatWindow { get; set; } = null!;

    /// <summary>The channels that the page shows.</summary>
    public virtual int[] TrackIds { get; set; } = [];

    /// <summary>Takes a new line, whatever channel it is of.</summary>
    public abstract void AddChat(ChatMessage.MsgChatContent chatMsg);

    /// <summary>Shows anew what has been said: the talk has been read again.</summary>
    public abstract void ShowHistory();

    /// <summary>Where words go that are sent from this page; none where nobody would hear them.</summary>
    public abstract (int Channel, string PlayerId)? Target { get; }
}
