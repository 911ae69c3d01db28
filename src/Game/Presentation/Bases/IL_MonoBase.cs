using Google.Protobuf;

namespace Game;

/// <summary>A script that hears the server: each message goes to the handler that it has registered for the id.</summary>
public abstract class IL_MonoBase : MonoBase
{
    /// <summary>Handlers by message id. They get the whole frame, which all receivers share: nobody writes into it.</summary>
    protected readonly Dictionary<int, Action<byte[]>> actionTable = [];

    /// <summary>The first script of this class on an object, or of one derived from it.</summary>
    public static T? GetILComponent<T>(SceneObject? sceneObject) where T : IL_MonoBase => sceneObject?.GetComponent<T>();

    public static T AddILComponent<T>(SceneObject sceneObject) where T : IL_MonoBase, new() => sceneObject.AddComponent<T>();

    /// <summary>Destroys the children from one place on; they are gone from the count at once.</summary>
    public static void DestroyChild(SceneObject parent, int startIndex)
    {
        foreach (var child in parent.Transform.Children.ToArray().Skip(startIndex))
            child.SceneObject.Destroy();
    }

    /// <summary>Calls the handler with each message of this class, already read.</summary>
    protected void Receive<T>(Action<T> handler) where T : IMessage<T>, new() =>
        actionTable.Add(ProtobuffMerge.GetId(typeof(T)), frame => handler(ProtobuffMerge.ToMessage<T>(frame)));

    /// <summary>The same for an answer that the clock changes: when it no longer holds, it is asked for again.</summary>
    /// <param name="ask">A method, or a lambda that captures nothing: of equal questions only one goes out.</param>
    /// <param name="until">
    /// The moments at which anything may change that the handler has kept, in Unix milliseconds; without them only a new day changes it.
    /// </param>
    protected void Receive<T>(Action<T> handler, Action ask, Func<T, IEnumerable<long>>? until = null) where T : IMessage<T>, new()
    {
        var term = Moments.Open(this, ask);
        Receive<T>(answer =>
        {
            handler(answer);
            term.Begin(until?.Invoke(answer) ?? []);
        });
    }

    /// <summary>Takes one frame, whose id and length are in host order by now.</summary>
    protected internal virtual void OnRecieveMessage(byte[] data)
    {
        if (actionTable.TryGetValue(BitConverter.ToInt32(data), out var handler))
            handler(data);
    }
}
