using System.Numerics;
using Ginkgo;

namespace GameTests;

/// <summary>Moves corners as the graphics card does, to see where skin and clothes are in a pose.</summary>
sealed class PosedBones
{
    readonly Rig rig;
    readonly Matrix4x4[] toBones;

    public PosedBones(Rig rig)
    {
        this.rig = rig;
        var atRest = new SceneObject("at rest").AddComponent<Rig>();
        atRest.Skeleton = rig.Skeleton;
        toBones = [.. atRest.Bones.Select(bone =>
            Matrix4x4.Invert(bone.World, out var inverse) ? inverse : throw new InvalidDataException(bone.Name))];
    }

    public static Vector3[] AtRest(Mesh mesh) =>
        [.. mesh.Vertices.Select(vertex => mesh.Centre + new Vector3(vertex.X, vertex.Y, vertex.Z) / short.MaxValue * mesh.Half)];

    public Vector3[] Move(Mesh mesh)
    {
        Matrix4x4[] matrices = [.. rig.Bones.Select((bone, i) => toBones[i] * bone.World)];
        return [.. AtRest(mesh).Zip(mesh.Vertices, (place, vertex) => Move(place, vertex, matrices))];
    }

    static Vector3 Move(Vector3 place, in MeshVertex vertex, Matrix4x4[] matrices)
    {
        var moved = Vector3.Zero;
        for (var bone = 0; bone < 32; bone += 8)
        {
            if ((vertex.Shares >> bone & 255) is > 0 and var share)
                moved += Vector3.Transform(place, matrices[vertex.Bones >> bone & 255]) * share / 255;
        }
        return moved;
    }
}
