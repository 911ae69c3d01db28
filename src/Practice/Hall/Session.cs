using Google.Protobuf;
using Practice.Accounts;
using Practice.Gateway;
using Protocol;

namespace Practice.Hall;

/// <summary>A client on the line, and the player who has logged in there.</summary>
/// <remarks>What is sent leaves only when the accounts are written: a crash never takes back what a player has seen.</remarks>
public sealed class Session(Line line, Action<string> log)
{
    readonly List<byte[]> waiting = [];

    /// <summary>Set by the login; requests of others never reach a feature.</summary>
    public Player? Player { get; internal set; }

    /// <summary>When the client last asked for something that it wouldn't ask by itself.</summary>
    public DateTimeOffset LastRequest { get; internal set; }

    public bool IsOpen { get; internal set; } = true;

    /// <summary>Sends something, unless no client could read it: that would cost the line, and at each login anew.</summary>
    public void Send(IMessage message, byte serverType = FrameFormat.Hall)
    {
        var frame = Frame.Write(message, serverType);
        if (frame.Length <= FrameFormat.LargestFrame)
            waiting.Add(frame);
        else
            log($"practice server: {message.GetType().Name} of {frame.Length} bytes is too long to be sent to {Player?.Id}");
    }

    /// <summary>Refuses a request with one of the texts that the client's table holds.</summary>
    public void Refuse(int text, params string[] words) =>
        Send(new ClientMessage.ErrorResp_2 { Info = new() { Id = text, Script = { words } } });

    /// <summary>Orders the client to close, for a reason, and hangs up.</summary>
    public void Dismiss(int text)
    {
        Send(new ClientMessage.CloseClientResp_1 { Info = new() { Id = text } });
        Flush();
        line.Close();
    }

    /// <summary>Breaks the line as a lost network does.</summary>
    public void Cut() => line.Cut();

    internal void DropWaiting() => waiting.Clear();

    internal void Flush()
    {
        foreach (var frame in waiting)
            line.Send(frame);
        waiting.Clear();
    }
}
