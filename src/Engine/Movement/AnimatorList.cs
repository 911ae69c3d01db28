namespace Ginkgo;

/// <summary>The animators of all objects that are shown; they move together, once a frame.</summary>
public sealed class AnimatorList
{
    readonly List<Animator> animators = [];

    internal void Add(Animator animator) => animators.Add(animator);

    internal void Remove(Animator animator) => animators.Remove(animator);

    internal void Run()
    {
        // A clip may switch objects off, and their animators with them.
        for (var i = animators.Count - 1; i >= 0; i--)
        {
            if (i < animators.Count)
                Guard.Run(animators[i], static animator => animator.Advance(Scene.Current.Time.Delta));
        }
    }
}
