namespace Ginkgo;

/// <summary>A picture put together from parts that move: plays its clips once or again and again, one behind the other.</summary>
/// <remarks>Whoever asks for a clip that it lacks gets its first one: names are put together from titles, levels and kinds.</remarks>
public sealed class SkeletonImage : ClipPlayer
{
    readonly Queue<(ClipPose Pose, bool Loops)> next = new();
    ClipPose? current;
    bool loops;
    double time;
    Color color = Color.White;
    Material? material;

    /// <summary>The clip that is played again and again, from its start, each time the object is shown.</summary>
    public string Opening { get; set; } = "";

    /// <summary>Stands still until it is let go.</summary>
    public bool IsFrozen { get; set; }

    /// <summary>The length of the present clip in seconds; null if nothing is played.</summary>
    public float? ClipLength => current?.Clip.Length;

    /// <summary>Tints and fades all parts; their own colours stay.</summary>
    public Color Color
    {
        get => color;
        set
        {
            color = value;
            PaintParts();
        }
    }

    public Material? Material
    {
        get => material;
        set
        {
            material = value;
            PaintParts();
        }
    }

    /// <summary>Plays a clip from its start, in place of everything that was to come.</summary>
    public void Play(string name, bool loops)
    {
        next.Clear();
        if (Choose(name) is { } pose)
            Begin(pose, loops);
    }

    /// <summary>Plays a clip when the present one has ended; a looping one ends with its round.</summary>
    public void Queue(string name, bool loops)
    {
        if (current == null)
            Play(name, loops);
        else if (Choose(name) is { } pose)
            next.Enqueue((pose, loops));
    }

    public override void Evaluate() => current?.Show((float)(loops ? time % current.Clip.Length : Math.Min(time, current.Clip.Length)));

    protected internal override void Advance(float seconds)
    {
        if (IsFrozen || current == null)
            return;
        var rounds = loops ? Math.Floor(time / current.Clip.Length) + 1 : 1;
        time += seconds * Speed;
        if (next.TryPeek(out var following) && time >= rounds * current.Clip.Length)
        {
            next.Dequeue();
            var late = time - rounds * current.Clip.Length;
            Begin(following.Pose, following.Loops);
            time = late;
        }
        Evaluate();
    }

    protected internal override void Shown()
    {
        base.Shown();
        if (color != Color.White || material != null)
            PaintParts();
        if (Opening != "")
            Play(Opening, loops: true);
    }

    ClipPose? Choose(string name) => (Find(name) ?? Clips.FirstOrDefault()) is { } clip ? Lay(clip) : null;

    void Begin(ClipPose pose, bool again)
    {
        current = pose;
        loops = again;
        time = 0;
        Evaluate();
    }

    void PaintParts()
    {
        if (!HasObject)
            return;
        foreach (var part in SceneObject.GetComponentsBelow<Graphic>(withHidden: true))
        {
            part.Look = part.Look with { Tint = color };
            part.Material = material;
        }
    }
}
