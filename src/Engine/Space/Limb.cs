using System.Numerics;

namespace Ginkgo;

/// <summary>The box in which those corners of a mesh rest that one bone moves, alone or with up to three others.</summary>
readonly record struct Limb(int Bone, Vector3 Min, Vector3 Max)
{
    /// <summary>A bone with a smaller share hardly moves a corner. One of its bones always has as much.</summary>
    const int Quarter = 64;

    public static Limb[] Of(Mesh mesh)
    {
        var limbs = new Dictionary<int, Limb>();
        foreach (ref readonly var vertex in mesh.Vertices.AsSpan())
        {
            var place = mesh.Centre + mesh.Half * new Vector3(vertex.X, vertex.Y, vertex.Z) / short.MaxValue;
            for (var shift = 0; shift < 32; shift += 8)
            {
                if (mesh.Skeleton != null && (vertex.Shares >> shift & 255) < Quarter)
                    continue;
                var bone = (int)(vertex.Bones >> shift & 255);
                var limb = limbs.GetValueOrDefault(bone, new(bone, place, place));
                limbs[bone] = new(bone, Vector3.Min(limb.Min, place), Vector3.Max(limb.Max, place));
            }
        }
        return [.. limbs.Values];
    }
}
