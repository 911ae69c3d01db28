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

    /// <summary>Takes one frame, whose id and length are in host order by now.</summary>
    protected internal virtual void OnRecieveMessage(byte[] data)
    {
        if (actionTable.TryGetValue(BitConverter.ToInt32(data), out var handler))
            handler(data);
    }
}
