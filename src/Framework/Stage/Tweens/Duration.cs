/*
 * Names three lengths for the duration argument of the TweenEx methods.
 */
namespace Quorvel.Stage.Core.Tweens;

/// <summary>In milliseconds.</summary>
public static class Duration
{
    public const int Slow = 800, Normal = 500, Fast = 300;
}
