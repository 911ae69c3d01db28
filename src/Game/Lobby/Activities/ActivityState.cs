using Google.Protobuf;

namespace Game.Hall;

/// <summary>How the server tells the state of one instance: the message that brings it, what is told then, and how one asks.</summary>
/// <param name="Ask">Makes the question for an instance; null if nobody answers it.</param>
public sealed record ActivityState(Type Reply, DataEvent Change, Func<int, IMessage>? Ask)
{
    /// <summary>Whether its event brings the whole reply, and not only the number of the instance.</summary>
    public bool TellsReply { get; init; }

    /// <summary>Whether nobody asks for it away from the lobby.</summary>
    public bool OnlyInLobby { get; init; }

    public static ActivityState Of<T>(DataEvent change, Func<int, IMessage>? ask = null) where T : IMessage, new() =>
        new(typeof(T), change, ask);

    public IMessage Read(byte[] frame)
    {
        var reply = (IMessage)Activator.CreateInstance(Reply)!;
        ProtobuffMerge.ToMessage(reply, frame);
        return reply;
    }

    /// <summary>
    /// Every such reply names its instance.
    /// Its descriptor isn't asked: the first question would hold the lobby up for a tenth of a second.
    /// </summary>
    public static int InstanceOf(IMessage reply) => (int)reply.GetType().GetProperty("ActTypeId")!.GetValue(reply)!;
}
