/*
 * Hands the share of time to the engine's OutCubic curve.
 */
using Ginkgo;

namespace Quorvel.Stage.Core.Tweens;

public sealed class OutCubic : IEasing
{
    public float Process(float x) => Easing.OutCubic.At(x);
}
