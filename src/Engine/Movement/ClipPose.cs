/*
 * Binds the tracks of one clip to the nodes below a root and moves those nodes to any moment of
 * it. ClipPlayer.Lay keeps one pose for each clip, so the nodes are looked up once and later
 * renaming or adding goes unnoticed. To fade, Animator calls Remember first and then Show with a
 * growing share; a full share needs no remembered values.
 */
using System.Numerics;

namespace Ginkgo;

/// <summary>A clip laid on the nodes below an object.</summary>
sealed class ClipPose(AnimationClip clip, Transform root)
{
    /// <summary>
    /// A path is tried before a bare name. A node that isn't found stays as null, so that nodes,
    /// tracks and remembered values share one index.
    /// </summary>
    readonly Transform?[] nodes = [.. clip.Tracks.Select(track => root.Find(track.Node) ?? root.FindDescendant(track.Node))];
    Vector4[] before = [];

    public AnimationClip Clip => clip;

    /// <summary>Keeps how the nodes stand now, to lead from there into the clip.</summary>
    public void Remember() => before = [.. nodes.Zip(clip.Tracks, (node, track) => node == null ? default : Read(node, track.What))];

    /// <summary>Puts the nodes where the clip has them at some time, or only a share of the way there.</summary>
    public void Show(float time, float share = 1)
    {
        for (var i = 0; i < nodes.Length; i++)
        {
            if (nodes[i] is not { } node)
                continue;
            var track = clip.Tracks[i];
            var value = track.At(time);
            // Below a full share the remembered value must exist. A scale remembered as 1 that
            // leads to 2 stands at 1.25 after a share of .25.
            Apply(node, track, share < 1 ? track.Blend(before[i], value, share) : value);
        }
    }

    /// <summary>
    /// Packs each value in the order in which Apply unpacks it. What the node can't have, such as a
    /// size without a rectangle, gives zeros that Apply then passes over.
    /// </summary>
    static Vector4 Read(Transform node, ClipValue what) => (node, what) switch
    {
        (_, ClipValue.Position) => new(node.LocalPosition, 0),
        (RectTransform rect, ClipValue.AnchoredPosition) => new(rect.AnchoredPosition3D, 0),
        (_, ClipValue.Rotation) => new(node.LocalRotation.X, node.LocalRotation.Y, node.LocalRotation.Z, node.LocalRotation.W),
        (_, ClipValue.Scale) => new(node.LocalScale, 0),
        (RectTransform rect, ClipValue.Size) => new(rect.Size, 0, 0),
        (_, ClipValue.Color) when node.GetComponent<Graphic>()?.Color is { } color => new(color.R, color.G, color.B, color.A),
        (_, ClipValue.Alpha) => new(node.GetComponent<CanvasGroup>()?.Alpha ?? 1),
        (_, ClipValue.Shown) => new(node.SceneObject.IsActive ? 1 : 0),
        _ => default,
    };

    static void Apply(Transform node, ClipTrack track, Vector4 value)
    {
        switch (track.What)
        {
            case ClipValue.Position:
                node.LocalPosition = value.AsVector3();
                break;
            case ClipValue.AnchoredPosition when node is RectTransform rect:
                rect.AnchoredPosition3D = value.AsVector3();
                break;
            case ClipValue.Rotation:
                node.LocalRotation = new(value.X, value.Y, value.Z, value.W);
                break;
            case ClipValue.Scale:
                node.LocalScale = value.AsVector3();
                break;
            case ClipValue.Size when node is RectTransform rect:
                rect.Resize(value.AsVector2());
                break;
            case ClipValue.Color when node.GetComponent<Graphic>() is { } graphic:
                graphic.Color = new(value.X, value.Y, value.Z, value.W);
                break;
            case ClipValue.Alpha:
                // Adds the group if it is missing; until then Read counts the node as fully
                // opaque.
                node.SceneObject.GetOrAddComponent<CanvasGroup>().Alpha = value.X;
                break;
            case ClipValue.Shown:
                // In a fade from shown to hidden the value sinks from 1 to 0, so the object goes
                // off halfway; exactly .5 is already off.
                node.SceneObject.IsActive = value.X > .5f;
                break;
            case ClipValue.Sprite when node.GetComponent<Image>() is { } image:
                image.Sprite = track.Sprites[(int)value.X];
                break;
        }
    }
}
