/*
 * Carries the curve and the step callback of a movement.
 */
namespace Quorvel.Stage.Core.Tweens;

public sealed class TweenConfig
{
    /// <summary>
    /// Shared by all movements that are given no config, so a change to it reaches each of them.
    /// </summary>
    public static readonly TweenConfig Default = new();

    public TweenConfig() { }

    public TweenConfig(TweenConfig source) => (Ease, Updated) = (source.Ease, source.Updated);

    public IEasing Ease { get; set; } = Tweens.Ease.Linear;

    /// <summary>Runs after each step.</summary>
    public Action? Updated { get; set; }
}
