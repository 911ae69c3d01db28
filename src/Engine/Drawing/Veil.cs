/*
 * Combines fading and clipping down the scene tree: each veil starts from the results of the one
 * above and applies the components of its own object. Update must run from the top downwards,
 * since it reads what the veil above holds at that moment.
 */
namespace Ginkgo;

/// <summary>What lies over all graphics of a subtree: how far they have faded, and what cuts them.</summary>
sealed class Veil(Veil? above, SceneObject at)
{
    /// <summary>
    /// Looked up once, at construction; Update only rereads the state of these components.
    /// </summary>
    readonly CanvasGroup? group = at.GetComponent<CanvasGroup>();
    readonly Curtain? curtain = at.GetComponent<Curtain>();
    readonly RectMask2D? frame = at.GetComponent<RectMask2D>();
    readonly Mask? mask = at.GetComponent<Mask>();

    public float Alpha { get; private set; }
    public ClipArea? Clip { get; private set; }
    public RoundArea? Round { get; private set; }

    /// <summary>Changes with any of these.</summary>
    public int Version { get; private set; }

    public static bool IsNeededFor(SceneObject sceneObject)
    {
        foreach (var component in sceneObject.Components)
        {
            if (component is CanvasGroup or Curtain or RectMask2D or Mask)
                return true;
        }
        return false;
    }

    /// <summary>Works it out anew; the veil above comes first.</summary>
    public void Update(ClipArea? window)
    {
        var before = (Alpha, Clip, Round);
        Alpha = above is null || group is { IgnoresParents: true } ? 1 : above.Alpha;
        // Fading multiplies: .5 above and .5 here give .25.
        if (group is { Enabled: true })
            Alpha *= group.Alpha;
        if (curtain.IsAlive())
            Alpha = 0;

        Clip = above is null ? window : above.Clip;
        if (frame is { Enabled: true })
        {
            var own = ClipArea.Of(frame.RectTransform);
            // Rectangles narrow each other on the way down.
            Clip = Clip is { } outer ? own.Within(outer) : own;
        }

        // Round areas don't combine: the nearest enabled mask with a radius replaces the one
        // above.
        Round = mask is { Enabled: true, CornerRadius: > 0 } ? RoundArea.Of(mask.RectTransform, mask.CornerRadius) : above?.Round;
        if (before != (Alpha, Clip, Round))
            Version++;
    }
}
