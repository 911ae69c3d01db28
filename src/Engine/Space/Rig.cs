using System.Numerics;

namespace Ginkgo;

/// <summary>Gives an object the nodes of a skeleton. All skin that hangs on them shares one set of matrices.</summary>
public sealed class Rig : Component
{
    Skeleton? skeleton;
    Transform[] bones = [];
    Matrix4x4[] matrices = [];

    /// <summary>Another skeleton puts the nodes that both have into its own rest pose.</summary>
    public Skeleton? Skeleton
    {
        get => skeleton;
        set
        {
            skeleton = value;
            if (HasObject && SceneObject.IsAwake)
                Grow();
        }
    }

    /// <summary>The nodes that skin hangs on.</summary>
    public IReadOnlyList<Transform> Bones => bones;

    internal BoneBuffer? Buffer { get; set; }

    protected internal override void Created() => Grow();

    void Grow()
    {
        bones = skeleton?.Grow(Transform) ?? [];
        matrices = new Matrix4x4[bones.Length];
    }

    /// <summary>For each bone, the way from the rest pose to where it is now.</summary>
    internal ReadOnlySpan<Matrix4x4> Matrices()
    {
        for (var i = 0; i < bones.Length; i++)
            matrices[i] = skeleton!.ToBones[i] * bones[i].World;
        return matrices;
    }

    /// <summary>The same for one bone.</summary>
    internal Matrix4x4 MatrixOf(int bone) => skeleton!.ToBones[bone] * bones[bone].World;

    protected internal override void Destroyed() => Buffer?.Dispose();
}
