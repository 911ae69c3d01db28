using System.Numerics;

namespace Ginkgo;

/// <summary>The part of a camera's picture in which there is anything at all, from 0 to 1.</summary>
static class FilledArea
{
    static readonly Rect picture = new(0, 0, 1, 1);

    /// <param name="view">From the world to the whole picture.</param>
    public static Rect? Of(Camera camera, in Matrix4x4 view)
    {
        Rect? filled = null;
        foreach (var renderer in Scene.Current.Space.Renderers)
        {
            if (!renderer.Enabled || !camera.Sees(renderer.SceneObject.Layer) || renderer.Shape is not { } mesh)
                continue;
            if (Of(renderer, mesh, view) is { } area && area.Overlaps(picture))
                filled = filled is { } others ? others.With(area.Min).With(area.Max) : area;
        }
        return filled?.Intersect(picture);
    }

    static Rect? Of(Renderer renderer, Mesh mesh, in Matrix4x4 view)
    {
        Rect? area = null;
        foreach (ref readonly var limb in mesh.Limbs.AsSpan())
        {
            var toPicture = (renderer.Skin is { } rig ? rig.MatrixOf(limb.Bone) : renderer.Place) * view;
            for (var corner = 0; corner < 8; corner++)
            {
                var place = new Vector3(
                    (corner & 1) == 0 ? limb.Min.X : limb.Max.X,
                    (corner & 2) == 0 ? limb.Min.Y : limb.Max.Y,
                    (corner & 4) == 0 ? limb.Min.Z : limb.Max.Z);
                var seen = Vector4.Transform(new Vector4(place, 1), toPicture);
                // Portraits are taken from some steps away: what is behind the camera belongs to another one.
                if (seen.W <= 0)
                    return null;
                var at = (new Vector2(seen.X, seen.Y) / seen.W + Vector2.One) / 2;
                area = area?.With(at) ?? new(at.X, at.Y, 0, 0);
            }
        }
        return area;
    }
}
