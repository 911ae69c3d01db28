using System.Numerics;

namespace Ginkgo;

/// <summary>Plays clips on the nodes below an object, one at a time, and leads softly from one to the next.</summary>
public sealed class Animator : Component
{
    readonly Dictionary<AnimationClip, Transform?[]> nodesOf = [];
    AnimationClip? current;
    Transform?[] nodes = [];
    Vector4[] before = [];
    float time, fadeLength, fadeDone;

    /// <summary>The clips that it knows by name. Another set may be put in their place at any time.</summary>
    public AnimationClip[] Clips { get; set; } = [];

    /// <summary>The clip that plays by itself, from its start, each time the object is shown.</summary>
    public string Opening { get; set; } = "";

    /// <summary>The clip that follows by itself on every other one that has come to its end.</summary>
    public string Idle { get; set; } = "";

    public float Speed { get; set; } = 1;

    public AnimatorState State => current == null ? default : new(current.Name, current.Length, time / current.Length);

    public AnimationClip? Find(string name) => Array.Find(Clips, clip => clip.Name == name);

    /// <summary>Plays a clip at once, from its start or from a share of its length on; false if there is none of this name.</summary>
    public bool Play(string name, float share = 0) => CrossFade(name, 0, share);

    /// <summary>Leads from the present pose into a clip, for a share of the length of what plays now.</summary>
    public bool CrossFade(string name, float fade, float share = 0)
    {
        if (Find(name) is not { } clip)
            return false;
        (fadeLength, fadeDone) = (current == null ? 0 : fade * current.Length, 0);
        current = clip;
        time = share * clip.Length;
        nodes = NodesOf(clip);
        if (before.Length < nodes.Length)
            before = new Vector4[nodes.Length];
        for (var i = 0; i < nodes.Length && fadeLength > 0; i++)
            before[i] = Read(nodes[i], clip.Tracks[i].What);
        Evaluate();
        return true;
    }

    public void Stop() => current = null;

    /// <summary>Puts the nodes where the clip has them now.</summary>
    public void Evaluate()
    {
        if (current is not { } clip)
            return;
        var at = clip.Loops ? time % clip.Length : MathF.Min(time, clip.Length);
        var share = fadeDone < fadeLength ? fadeDone / fadeLength : 1;
        for (var i = 0; i < nodes.Length; i++)
        {
            if (nodes[i] is not { } node)
                continue;
            var track = clip.Tracks[i];
            var value = track.At(at);
            Apply(node, track.What, share < 1 ? track.Blend(before[i], value, share * share * (3 - 2 * share)) : value);
        }
    }

    internal void Advance(float seconds)
    {
        if (!Enabled || current == null)
            return;
        time += seconds * Speed;
        fadeDone += seconds * Speed;
        if (Idle != "" && !current.Loops && time >= current.Length)
            CrossFade(Idle, .25f / current.Length);
        else
            Evaluate();
    }

    protected internal override void Shown()
    {
        Scene.Current.Animators.Add(this);
        if (Opening != "")
            Play(Opening);
    }

    protected internal override void Hidden() => Scene.Current.Animators.Remove(this);

    Transform?[] NodesOf(AnimationClip clip)
    {
        if (!nodesOf.TryGetValue(clip, out var found))
            nodesOf[clip] = found = [.. clip.Tracks.Select(track => Transform.Find(track.Node) ?? Transform.FindDescendant(track.Node))];
        return found;
    }

    static Vector4 Read(Transform? node, ClipValue what) => (node, what) switch
    {
        (null, _) => default,
        (_, ClipValue.Position) => new(node.LocalPosition, 0),
        (_, ClipValue.Rotation) => new(node.LocalRotation.X, node.LocalRotation.Y, node.LocalRotation.Z, node.LocalRotation.W),
        (_, ClipValue.Scale) => new(node.LocalScale, 0),
        (RectTransform rect, ClipValue.AnchoredPosition) => new(rect.AnchoredPosition3D, 0),
        (RectTransform rect, ClipValue.Size) => new(rect.Rect.Size, 0, 0),
        (_, ClipValue.Color) when node.GetComponent<Graphic>()?.Color is { } color => new(color.R, color.G, color.B, color.A),
        (_, ClipValue.Alpha) => new(node.GetComponent<CanvasGroup>()?.Alpha ?? 1),
        (_, ClipValue.Shown) => new(node.SceneObject.IsActive ? 1 : 0),
        _ => default,
    };

    static void Apply(Transform node, ClipValue what, Vector4 value)
    {
        switch (what)
        {
            case ClipValue.Position:
                node.LocalPosition = value.AsVector3();
                break;
            case ClipValue.Rotation:
                node.LocalRotation = new(value.X, value.Y, value.Z, value.W);
                break;
            case ClipValue.Scale:
                node.LocalScale = value.AsVector3();
                break;
            case ClipValue.AnchoredPosition when node is RectTransform rect:
                rect.AnchoredPosition3D = value.AsVector3();
                break;
            case ClipValue.Size when node is RectTransform rect:
                rect.Resize(new(value.X, value.Y));
                break;
            case ClipValue.Color when node.GetComponent<Graphic>() is { } graphic:
                graphic.Color = new(value.X, value.Y, value.Z, value.W);
                break;
            case ClipValue.Alpha:
                node.SceneObject.GetOrAddComponent<CanvasGroup>().Alpha = value.X;
                break;
            case ClipValue.Shown:
                node.SceneObject.IsActive = value.X > .5f;
                break;
        }
    }
}
