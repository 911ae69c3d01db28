using System.Numerics;

namespace Ginkgo;

/// <summary>The nodes of a figure and their rest pose. Skin is described for that pose.</summary>
public sealed class Skeleton : IAsset
{
    public Skeleton(string name, IReadOnlyList<SkeletonNode> nodes)
    {
        (Name, Nodes) = (name, nodes);
        var atRest = new Matrix4x4[nodes.Count];
        var toBones = new List<Matrix4x4>();
        for (var i = 0; i < nodes.Count; i++)
        {
            var node = nodes[i];
            atRest[i] = Matrix4x4.CreateScale(node.Scale)
                * Matrix4x4.CreateFromQuaternion(node.Rotation)
                * Matrix4x4.CreateTranslation(node.Position);
            if (node.Parent >= 0)
                atRest[i] *= atRest[node.Parent];
            if (node.IsBone && Matrix4x4.Invert(atRest[i], out var toBone))
                toBones.Add(toBone);
        }
        ToBones = [.. toBones];
    }

    public string Name { get; }
    public IReadOnlyList<SkeletonNode> Nodes { get; }

    /// <summary>For each node that skin hangs on, the way from the mesh's space into its own.</summary>
    internal Matrix4x4[] ToBones { get; }

    /// <summary>
    /// Puts all nodes below an object into the rest pose, makes those that are missing,
    /// and gives back the ones that skin hangs on.
    /// </summary>
    internal Transform[] Grow(Transform root)
    {
        var made = new Transform[Nodes.Count];
        for (var i = 0; i < made.Length; i++)
        {
            var node = Nodes[i];
            var parent = node.Parent < 0 ? root : made[node.Parent];
            var at = made[i] = parent.FindChild(node.Name) ?? new SceneObject(node.Name, parent).Transform;
            at.SceneObject.Layer = root.SceneObject.Layer;
            at.LocalPosition = node.Position;
            at.LocalRotation = node.Rotation;
            at.LocalScale = node.Scale;
        }
        return [.. made.Where((_, i) => Nodes[i].IsBone)];
    }

    public byte[] Write()
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(Nodes.Count);
        foreach (var node in Nodes)
        {
            writer.Write(node.Name);
            writer.Write(node.Parent);
            foreach (var part in (ReadOnlySpan<float>)[node.Position.X, node.Position.Y, node.Position.Z, node.Rotation.X, node.Rotation.Y,
                node.Rotation.Z, node.Rotation.W, node.Scale.X, node.Scale.Y, node.Scale.Z])
                writer.Write(part);
            writer.Write(node.IsBone);
        }
        return stream.ToArray();
    }

    internal static Skeleton Read(Archive archive, ArchiveEntry entry)
    {
        using var reader = new BinaryReader(archive.Open(entry));
        float Next() => reader.ReadSingle();
        var nodes = new SkeletonNode[reader.ReadInt32()];
        for (var i = 0; i < nodes.Length; i++)
            nodes[i] = new(reader.ReadString(), reader.ReadInt32(), new(Next(), Next(), Next()), new(Next(), Next(), Next(), Next()),
                new(Next(), Next(), Next()), reader.ReadBoolean());
        return new(entry.Name, nodes);
    }
}
