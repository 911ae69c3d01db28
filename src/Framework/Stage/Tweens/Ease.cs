/*
 * Holds one shared instance of each easing for use in TweenConfig.Ease; sharing works because the
 * easings have no fields.
 */
namespace Quorvel.Stage.Core.Tweens;

public static class Ease
{
    public static readonly Linear Linear = new();
    public static readonly OutElastic OutElastic = new();
    public static readonly InOutExpo InOutExpo = new();
    public static readonly OutCubic OutCubic = new();
    public static readonly OutExpo OutExpo = new();
    public static readonly OutQuad OutQuad = new();
}
