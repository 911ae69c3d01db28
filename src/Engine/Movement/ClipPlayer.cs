namespace Ginkgo;

/// <summary>Whatever plays clips on the nodes below its object. It moves while it is shown.</summary>
public abstract class ClipPlayer : Component
{
    readonly Dictionary<AnimationClip, ClipPose> poses = [];

    /// <summary>The clips that it knows by name. Another set may be put in their place at any time.</summary>
    public AnimationClip[] Clips { get; set; } = [];

    public float Speed { get; set; } = 1;

    public AnimationClip? Find(string name) => Array.Find(Clips, clip => clip.Name == name);

    /// <summary>Puts the nodes where they have to be now.</summary>
    public abstract void Evaluate();

    protected internal abstract void Advance(float seconds);

    protected internal override void Shown() => Scene.Current.Animators.Add(this);

    protected internal override void Hidden() => Scene.Current.Animators.Remove(this);

    private protected ClipPose Lay(AnimationClip clip)
    {
        if (!poses.TryGetValue(clip, out var pose))
            poses[clip] = pose = new(clip, Transform);
        return pose;
    }
}
