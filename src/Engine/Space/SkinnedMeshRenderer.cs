using System.Numerics;

namespace Ginkgo;

/// <summary>Shows a mesh that bends with the bones of a <see cref="Ginkgo.Rig"/>.</summary>
public sealed class SkinnedMeshRenderer : Renderer
{
    Rig? rig;

    public Mesh? Mesh { get; set; }

    /// <summary>The bones that it hangs on: those of the nearest rig above, unless it is given others.</summary>
    [NotCopied]
    public Rig? Rig
    {
        get => rig ??= SceneObject.GetComponentAbove<Rig>();
        set => rig = value;
    }

    internal override Mesh? Shape => Rig.IsAlive() ? Mesh : null;

    internal override Rig? Skin => rig;

    internal override ref readonly Matrix4x4 Place => ref (Rig ?? (Component)this).Transform.World;
}
